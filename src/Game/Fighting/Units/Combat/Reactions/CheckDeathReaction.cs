namespace Korrin.Units.CoreUnit.Combat;

public sealed class CheckDeathReactionData : UnitReactionData
{
    /// Seconds that the killing skill has to end by itself.
    public float CheckDelay { get; init; } = 0.3f;

    public override UnitReactionData Clone() => new CheckDeathReactionData();
}

/// After a finisher: the victim dies when the skill that killed it is done.
public sealed class CheckDeathReaction(IUnit unit) : UnitReaction<CheckDeathReactionData>(unit)
{
    /// Outlives the reaction: the skill may go on for long.
    private UnitDeathListener? _deathListener;

    public override bool HasDeathValidator => true;

    private IActiveSkill? KillingSkill => LastHit.Damage?.TemporaryData.Skill;

    protected override void Start()
    {
        _deathListener?.Clear();
        switch (KillingSkill)
        {
            case null: Kill(); break;
            case { Status: SkillStatus.Running }: Run(KillLater()); break;
            default:
                Complete();
                Unit.DeathHandler.RequestDeath(false);
                break;
        }
    }

    protected override void OnInterrupt() => _deathListener?.Clear();

    private Routine KillLater()
    {
        yield return Wait.Seconds(Data.CheckDelay);
        Kill();
    }

    private void Kill()
    {
        Complete();
        _deathListener = new(Unit, KillingSkill);
    }
}
