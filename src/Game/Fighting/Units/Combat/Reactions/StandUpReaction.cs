using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class StandUpReactionData : UnitReactionData
{
    public StandUpReactionData() { }

    public StandUpReactionData(int standUpIndex) => StandUpIndex = standUpIndex;

    /// The animation of standing up. There is one for each way of lying.
    public int StandUpIndex { get; init; }

    /// Seconds that the unit lies before it stands up.
    public float StandUpDelay { get; init; }
}

/// Makes the unit stand up, or lets it die where it lies.
public sealed class StandUpReaction(IUnit unit) : UnitReaction<StandUpReactionData>(unit)
{
    private const string StandUpKey = UnitAnimatorUtility.StandUpTrigger;

    public override bool HasDeathValidator => true;

    protected override void Start()
    {
        Unit.RestoreLayer();
        Attributes.TryApply(Laying);
        if (!DiesHere())
            Run(StandUp());
    }

    protected override void OnEnd()
    {
        Attributes.TryRemove(Laying);
        Attributes.TryRemove(StandingUp);
    }

    private Routine StandUp()
    {
        yield return Wait.Seconds(Data.StandUpDelay);
        Unit.Animator.Driver.ResetTrigger(StandUpKey);
        var duration = Unit.Animator.SetTrigger(StandUpKey, Data.StandUpIndex);
        Attributes.TryApply(StandingUp);
        Attributes.TryRemove(Laying);
        yield return Wait.Seconds(duration);
        if (!DiesHere())
            Complete();
    }

    private bool DiesHere()
    {
        if (!Attributes.HasAny(DeadAttributes))
            return false;
        Unit.DeathHandler.Death();
        Interrupt();
        return true;
    }
}
