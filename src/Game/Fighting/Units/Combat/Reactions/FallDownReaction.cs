/*
 * Moves a unit downwards frame by frame until it is close to the floor, grounded or hardly sinking
 * any more. Start runs Fall, whose completion starts a GroundHitReaction; OnEnd clears FlyingDown
 * but not InAir.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class FallDownReactionData : UnitReactionData;

/// Lets the unit fall onto its back.
public sealed class FallDownReaction(IUnit unit) : UnitReaction<FallDownReactionData>(unit)
{
    private const float AboveFloor = 0.1f;
    private const int FramesBetweenLooks = 20;
    private static readonly UnitAttribute[] FlyingDownAttributes = [InAir, FlyingDown];

    public override bool HasDeathValidator => true;

    protected override void Start() => Run(Fall());

    protected override void OnComplete() => Unit.CombatManager.StartReactions([new GroundHitReactionData()]);

    protected override void OnEnd()
    {
        // With this attribute set, the layer stays as it is until GroundHitReaction ends, which
        // restores it and removes the attribute.
        if (!Attributes.Has(RestoreUnitLayerOnGroundHit))
            Unit.RestoreLayerUnless(Dying);
        Attributes.TryRemove(FlyingDown);
    }

    private Routine Fall()
    {
        Unit.Body.MoveBodyToAnimator();
        Attributes.TryApply(FlyingDownAttributes);
        Unit.UseSkillLayer();
        Unit.Body.Gravity = true;
        Unit.Animator.SetTrigger("KnockDown_Down", LastHit.KnockDownAnimationIndex);
        Unit.ApplyGravityUntilAsync(() => Unit.IsExist && Status == SkillStatus.Running).Forget();
        var floor = Unit.FloorHeight();
        var height = float.MaxValue;
        // The fall can also end above the floor: a ledge at the unit's side or a gap between two walls may stop it.
        for (var frame = 0; Unit.IsExist && Unit.Body.Position.Y > floor + AboveFloor && (frame == 0 || !Unit.Body.IsGrounded); frame++)
        {
            Unit.Body.ApplyVelocity(Clock.Delta);
            yield return Wait.Frame;
            if (frame % FramesBetweenLooks != 0 || !Unit.IsExist)
                continue;
            // Looks happen at frames 0, 20, 40 and so on, but only from frame 40 can one end the
            // fall. A unit at 2.00 m on frame 20 and 1.95 m on frame 40 has sunk less than 0.1 m
            // and counts as stopped.
            if (height - Unit.Body.Position.Y < AboveFloor && frame > FramesBetweenLooks)
                break;
            floor = Unit.FloorHeight();
            height = Unit.Body.Position.Y;
        }
        if (Unit.IsExist)
            Complete();
    }
}
