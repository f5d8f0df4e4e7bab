/*
 * Adds wings, trails, animation and tricks to the flight steps of AbstractFlightState. Enter takes
 * off, sets the gliding attributes and stops contact between the player and decor layers; Exit
 * reverses this, so the two must run as a pair. Move calls Fly first, because the trails and the
 * animation use the velocity and the side that it produces.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Glides on wings, a coat or a board.
public sealed class FlightMovementState(
    IUnit unit,
    FlightMovementSettings settings,
    ICameraManager cameraManager,
    IRotationInput rotationInput
) : AbstractFlightState(unit, settings, cameraManager, rotationInput)
{
    private const float WallRunningMaxAngle = 90;

    /// The speed at which the trails of both wings are fully visible.
    private const float FullTrailSpeed = 30;
    private static readonly NameId ShowWingsTrigger = "ShowWings";

    private IWingsSuit? _wings;
    private float _rightRoll;
    private float _leftRoll;
    private float _trickInterval;
    /// <summary>
    /// Seconds towards the next trick. Below zero it also covers the time of a running trick or an
    /// added delay.
    /// </summary>
    private float _trickTimer;

    protected override float DeadZone => FlightSettings.StickDeadZoneMagnitude;

    public override void Enter()
    {
        _wings = Animator.Visuals.Wings;
        // TakeOff reads GlidingInAir to learn whether the player chose to fly, so it must run
        // before the attribute is applied below. Otherwise no take-off could count as a mere hop.
        TakeOff();
        Animator.Driver.SetTrigger(ShowWingsTrigger);
        AnimatorMovementDirection = Vector2.Zero;
        Apply(GlidingInAir);
        Apply(FloatInAir);
        Physics.LetMeet(UnitUtils.PlayerLayer, UnitUtils.EnvironmentDecorLayer, false);
        Animator.AnimatorEvent(AnimatorEventsConfig.ENABLE_HOVERBOARD_TRAILS);
        Tell(FlightSettings.EnterAnimationTags);
        State.Attributes.OnAttributesChanged += DelayTrick;
        // Without a reset, a trick that is less than a second away is put off by one second:
        // interval 8 and timer 7.5 become 8 and 6.5. On the first flight both are 0, so the timer
        // starts at -1.
        if (FlightSettings.ResetTrickTimerOnStart)
            _trickTimer = 0;
        else if (_trickInterval - _trickTimer < 1)
            _trickTimer--;
    }

    public override void Exit()
    {
        EndFlight();
        Remove(GlidingInAir);
        Remove(FloatInAir);
        Physics.LetMeet(UnitUtils.PlayerLayer, UnitUtils.EnvironmentDecorLayer, true);
        Animator.AnimatorEvent(AnimatorEventsConfig.DISABLE_HOVERBOARD_TRAILS);
        if (_wings is not null)
        {
            _wings.LeftTrailPower = 0;
            _wings.RightTrailPower = 0;
        }
        Tell(FlightSettings.ExitAnimationTags);
        State.Attributes.OnAttributesChanged -= DelayTrick;
    }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        var side = Fly();
        UpdateWingsTrails(side);
        UpdateAnimationState(State.PureStickDirection.IsZero() ? side : State.PureStickDirection.X);
        TryMakeTrick();
        // The ground is checked if no wall run starts, so that a unit on a wall isn't marked as
        // landing.
        if (!TryStartWallRunning(WallRunningMaxAngle, true, true, 0))
            LandWhenOnGround();
    }

    private void UpdateWingsTrails(float side)
    {
        if (_wings is null)
            return;
        var step = FlightSettings.RollTrailEffectChangeSpeed * Clock.Delta;
        // The wing on the outside of the turn gets the stronger trail: side 1 raises _leftRoll
        // towards 1 while _rightRoll sinks to 0.
        _rightRoll = float.MoveTowards(_rightRoll, MathF.Max(-side, 0), step);
        _leftRoll = float.MoveTowards(_leftRoll, MathF.Max(side, 0), step);
        var power = Body.Velocity.Length() / FullTrailSpeed;
        _wings.LeftTrailPower = power + _leftRoll;
        _wings.RightTrailPower = power + _rightRoll;
    }

    private void UpdateAnimationState(float roll)
    {
        ForwardTilt = FlightSettings.GetAnimationTilt(Body.Forward);
        AnimatorMovementSpeed = Body.Velocity.LengthSquared();
        if (Has(Evading))
            return;
        var target = new Vector2(roll, FlightSettings.GetAnimatorMoveSpeed(Body.Velocity));
        AnimatorMovementDirection = Vector2.Blend(AnimatorMovementDirection, target, FlightSettings.AnimationChangeSpeed * Clock.Delta);
    }

    private void TryMakeTrick()
    {
        if (FlightSettings.Tricks.Count == 0)
            return;
        // Zero means that no interval has been drawn yet.
        if (_trickInterval == 0)
            _trickInterval = NextInterval();
        _trickTimer += Clock.Delta;
        if (_trickTimer < _trickInterval)
            return;
        _trickInterval = NextInterval();
        // The pause counts from the end of the trick: with a trick of 2 seconds and an interval of
        // 6, the next one follows after 8.
        _trickTimer = -Animator.SetTrigger(RandomUtility.GetRandom(FlightSettings.Tricks));
    }

    private float NextInterval() => RandomUtility.GetRandom(FlightSettings.MinMaxTrickInterval);

    /// <summary>
    /// Runs when attributes change. During a skill it sets an interval of 6 to a timer of -6, so a
    /// trick is 12 seconds away.
    /// </summary>
    private void DelayTrick()
    {
        if (Has(UsingSkill))
            _trickTimer = -_trickInterval;
    }
}
