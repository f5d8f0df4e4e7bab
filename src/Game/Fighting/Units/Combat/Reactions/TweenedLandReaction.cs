/*
 * Lowers the unit by script while its fall animation plays, with gravity and root motion off so
 * that they do not disturb the descent. Land waits for a physics step, measures the floor, runs
 * ComeDown and completes if the unit still exists; otherwise the base class interrupts the
 * reaction.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public class TweenedLandReactionData : UnitReactionData
{
    public TweenedLandReactionData() { }

    public TweenedLandReactionData(AnimatorTriggerInfo fallAnimation) => FallAnimation = fallAnimation;

    public AnimatorTriggerInfo FallAnimation { get; init; } = new();
}

/// Brings the unit straight down, in exactly the time of its animation.
public sealed class TweenedLandReaction(IUnit unit) : UnitReaction<TweenedLandReactionData>(unit)
{
    private static readonly UnitAttribute[] FlyingDownAttributes = [InAir, FlyingDown];
    private static readonly Layers Floor = Layers.Of("Environment", "stage");

    protected override void Start()
    {
        Unit.Body.Gravity = false;
        Unit.Movement.DisableRootMotion = true;
        Attributes.TryApply(FlyingDownAttributes);
        Run(Land(Unit.Animator.SetTrigger(Data.FallAnimation)));
    }

    /// <summary>
    /// Shows the dust only after a finished landing, not after an interruption.
    /// </summary>
    protected override void OnComplete() => Unit.Animator.Effects.ShowDustEffectLand();

    protected override void OnEnd()
    {
        // Sets fixed values instead of earlier ones, so gravity is on afterwards even if it was
        // off before the landing.
        Unit.Body.Gravity = true;
        Unit.Movement.DisableRootMotion = false;
        Attributes.TryRemove(FlyingDown);
    }

    private Routine Land(float duration)
    {
        yield return Wait.FixedStep;
        if (!Unit.IsExist)
            yield break;
        Unit.Body.MoveBodyToAnimator();
        if (!Unit.TryFindFloor(Floor, out var floor))
            "Skill".LogWithCategory("Floor not found");
        yield return Wait.Frame;
        yield return Wait.For(Unit.ComeDown(floor, duration));
        if (Unit.IsExist)
            Complete();
    }
}
