namespace Korrin.Units.CoreUnit.Combat;

public sealed class CheckDeathReactionData : UnitReactionData
{
    /// Seconds before the death is requested while the killing skill still runs.
    public float CheckDelay { get; init; } = 0.3f;

    public override UnitReactionData Clone() => new CheckDeathReactionData();
}

/// Comes before the last blow of a finishing move. A unit without health stays on its feet until the skill has ended, unless that blow
/// knocks it down.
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
