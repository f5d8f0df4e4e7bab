/*
 * Plays a hit animation on a stopped unit and then starts a StandUpReaction. Death requests are
 * stopped both in Start and on completion, so one made in between does not carry over into
 * standing up.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class HitAndStandUpReactionData : UnitReactionData
{
    /// Seconds; 0: as long as the animation.
    public float RecoveryDuration { get; init; }
    public int HitIndex { get; init; }
}

/// Knocks the unit down on the spot and lets it stand up again.
public sealed class HitAndStandUpReaction(IUnit unit) : UnitReaction<HitAndStandUpReactionData>(unit)
{
    public override bool HasDeathValidator => true;

    protected override void Start()
    {
        Unit.DeathHandler.StopDeathRequest();
        Attributes.TryApply(UnitAttributesUtility.TakingDamage);
        Unit.Body.MoveBodyToAnimator();
        Unit.Movement.StopMove();
        var duration = Unit.Animator.TakeHit(Data.HitIndex);
        // A RecoveryDuration of 2 replaces an animation length of 1.2 s; 0 or less keeps the 1.2
        // s.
        CompleteAfter(Data.RecoveryDuration > 0 ? Data.RecoveryDuration : duration);
    }

    protected override void OnComplete()
    {
        Unit.Body.MoveBodyToAnimator();
        Unit.DeathHandler.StopDeathRequest();
        Unit.CombatManager.StartReactions([new StandUpReactionData()]);
    }

    protected override void OnEnd()
    {
        Unit.RestoreLayer();
        Attributes.TryRemove(UnitAttributesUtility.TakingDamage);
    }
}
