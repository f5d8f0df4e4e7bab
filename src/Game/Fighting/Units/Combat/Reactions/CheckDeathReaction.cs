namespace Korrin.Units.CoreUnit.Combat;

public sealed class CheckDeathReactionData : UnitReactionData
{
    /// Seconds that the killing skill has to end by itself.
    public float CheckDelay { get; init; } = 0.3f;

    public override UnitReactionData Clone() => new CheckDeathReactionData();
}

/// Before the last blow of a finisher: whoever has no health left stays up until the skill is done, unless that blow throws it down.
public sealed class CheckDeathReaction(IUnit unit) : UnitReaction<CheckDeathReactionData>(unit)
{
    public override bool HasDeathValidator => true;

    protected override void Start()
    {
        if (LastHit.Damage?.TemporaryData.Skill is { Status: SkillStatus.Running })
            Run(DieLater());
        else
            Die();
    }

    private Routine DieLater()
    {
        yield return Wait.Seconds(Data.CheckDelay);
        Die();
    }

    private void Die()
    {
        Complete();
        if (Unit.IsExist)
            Unit.DeathHandler.RequestDeath(waitForSkillComplete: true);
    }
}
