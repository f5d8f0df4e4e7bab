/*
 * Drops the unit onto a target object or the floor over a set time, or completes at once if it
 * already stands on the ground. Start turns the body into a trigger and runs Fall, which waits two
 * frames, moves the unit and completes. If the unit vanishes, Fall ends without completing and the
 * base class interrupts the reaction. OnEnd serves both outcomes.
 */
using Newtonsoft.Json;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class TweenFallDownReactionData : TweenedLandReactionData
{
    public TweenFallDownReactionData() { }

    public TweenFallDownReactionData(AnimatorTriggerInfo fallAnimation, float fallDuration, ThrowableEnvironment? fallTarget)
        : base(fallAnimation)
    {
        FallDuration = fallDuration;
        FallTarget = fallTarget;
    }

    /// Seconds.
    public float FallDuration { get; init; }

    /// The object that the unit falls on and breaks; null: the floor. Copies have none.
    [JsonIgnore]
    public ThrowableEnvironment? FallTarget { get; init; }

    public override UnitReactionData Clone() =>
        new TweenFallDownReactionData(FallAnimation, FallDuration, null) { TemporaryAttributes = TemporaryAttributes };
}

/// Lets the unit fall in a given time.
public sealed class TweenFallDownReaction(IUnit unit) : UnitReaction<TweenFallDownReactionData>(unit)
{
    private static readonly UnitAttribute[] FlyingDownAttributes = [InAir, FlyingDown];

    protected override void Start()
    {
        // Must be read first, because the attributes below mark the unit as being in the air.
        var isOnGround = Unit.State.IsOnGround;
        Attributes.TryApply(FlyingDownAttributes);
        if (isOnGround)
        {
            // Complete calls OnEnd, so a living FallTarget is destroyed even though no fall takes
            // place.
            Complete();
            return;
        }
        Unit.Body.MoveBodyToAnimator();
        Unit.Body.SetIsTrigger(true);
        Unit.Animator.SetTrigger(Data.FallAnimation);
        Run(Fall(Unit.FloorHeight()));
    }

    protected override void OnEnd()
    {
        Unit.Body.SetIsTrigger(false);
        Attributes.TryRemove(FlyingDown);
        Unit.RestoreLayer();
        if (Data.FallTarget.IsAlive)
            Data.FallTarget.Destroy();
    }

    private Routine Fall(float floor)
    {
        yield return Wait.Frame;
        if (!Unit.IsExist)
            yield break;
        Unit.UseSkillLayer();
        yield return Wait.Frame;
        // The target is checked only now, after the two frames, so one that was destroyed
        // meanwhile is replaced by the floor height measured in Start.
        yield return Wait.For(
            Data.FallTarget.IsAlive
                ? Unit.GoTo(Data.FallTarget.Transform.Position, Data.FallDuration)
                : Unit.ComeDown(floor, Data.FallDuration)
        );
        if (Unit.IsExist)
            Complete();
    }
}
