using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Jumps. The longer the button was held, the higher. Falling and landing are done by the movement states.
public abstract class ChargedJumpSkill<T>(IUnit unit, T model, IConfigProviderService configs, ICameraManager cameraManager)
    : AbstractActiveSkill<T>(unit, model, configs)
    where T : AbstractJumpSkillModel
{
    /// Metres a second, squared.
    private const float SlowestRun = 0.1f;

    /// The height above the feet at which walls are checked, as a multiple of the body's height.
    private const float HeadRoom = 1.1f;

    /// How far the stick must point away from a wall to leave it: 1 is straight away.
    private const float AwayFromWall = 0.5f;

    /// Metres a second on the way out from under the eaves.
    private const float WayOutSpeed = 9;

    /// Metres upwards after coming out from under the eaves. A lower jump would end before a steep gable.
    private const float LeastOverEaves = 6.5f;

    private readonly float _tapDuration = configs.Get<PlayerInputSettings>()?.HoldDelay ?? 0.25f;
    private readonly AirJumps _airJumps = new(unit, model.AirJumps);
    private readonly CoroutineContainer _fallAnimation = new();
    private float _targetHeight;
    private Vector2 _horizontalVelocity;
    private Vector2 _joystickExtraVelocity;
    private Vector3 _wayOut;
    private bool _isLeftHand;
    private bool _leavesWall;

    protected bool IsWallHanging { get; private set; }

    /// A climbing hero holds on until the jump itself starts.
    protected override bool KeepsToWall => true;

    /// The direction in which the player steers.
    protected virtual Vector2 Steering => Unit.State.MoveDirection;
    protected virtual bool CanSteer => Data.EnableInputControls;

    private float VerticalVelocity => MathF.Sqrt(2 * _targetHeight * Unit.Settings.DefaultGravityAcceleration);

    protected abstract JumpAnimationData ChooseAnimation(bool isStandstill, bool isGrounded, bool isLeftHand);

    protected virtual Vector3 GetTakeOffVelocity(Vector2 horizontal, float vertical) => new(horizontal.X, vertical, horizontal.Y);

    public override bool IsAvailable(string family, ButtonState buttonState) => _airJumps.CanJump && base.IsAvailable(family, buttonState);

    /// Its arguments: seconds of holding, and the hand that held on to a wall.
    protected override void InitializeParameters(object[] args)
    {
        var hold = args is [float seconds, ..] ? seconds : 0;
        if (args is [_, bool isLeftHand, ..])
            _isLeftHand = isLeftHand;
        var counted = hold < _tapDuration ? _tapDuration : MathF.Min(hold, Data.HighJumpHoldTime);
        _targetHeight = MathF.Min(Data.MinJumpHeight * counted / _tapDuration, Data.MaxJumpHeight);
    }

    /// The speed of a run is kept in the air, but not when it leads backwards.
    protected override void OnBeforeUse(ButtonState buttonState)
    {
        _airJumps.Jump();
        IsWallHanging = Unit.HasAttribute(WallHanging) || Unit.State.IsClimbing;
        if (Unit.State.IsClimbing)
            Unit.LetGoOfWall();
        _horizontalVelocity = UnitBody.Velocity.FromAbove;
        if (IsWallHanging || Vector2.Dot(_horizontalVelocity, UnitBody.Forward.FromAbove) <= 0)
            _horizontalVelocity = Vector2.Zero;
        var stick = Unit.State.StickDirection;
        var intoWall = UnitBody.Forward.FromAbove;
        _joystickExtraVelocity =
            Data.EnableStickBasedJumpDirection && IsWallHanging
                ? (stick - intoWall * MathF.Max(0, Vector2.Dot(stick, intoWall))) * Data.StickHorizontalSpeed
                : Vector2.Zero;
        _leavesWall = IsWallHanging && Vector2.Dot(stick, intoWall) < -AwayFromWall;
        _wayOut = (IsWallHanging && !_leavesWall) || IsOnSill() ? GetWayOut(-intoWall.ToVector3()) : Vector3.Zero;
        if (_wayOut.HasLength)
            _targetHeight = MathF.Max(_targetHeight, LeastOverEaves);
    }

    /// Whether the unit stands at a wall with no floor behind it.
    private bool IsOnSill()
    {
        var back = UnitBody.Position + Vector3.Up * UnitBody.Radius - UnitBody.Forward.Flat * (2 * UnitBody.Radius);
        return Unit.State.IsOnGround
            && Unit.Detector.HasWallForward(out _)
            && !Unit.Detector.HasRayHit(new(back, Vector3.Down), UnitBody.Height, Unit.Movement.Settings.WalkableLayer);
    }

    /// The way out from under the eaves, and up as far as there is room below them.
    private Vector3 GetWayOut(Vector3 outwards) =>
        Eaves.Over(Unit, outwards, _targetHeight) is { Edge: { } aside } eaves
            ? outwards * aside + Vector3.Up * MathF.Max(eaves.Above - UnitBody.Height, 0)
            : Vector3.Zero;

    protected override Routine SkillSequence()
    {
        _fallAnimation.Stop();
        Physics.LetMeet(UnitUtils.PlayerLayer, UnitUtils.EnvironmentDecorLayer, false);
        var animation = ChooseAnimation(_horizontalVelocity.LengthSquared() <= SlowestRun, Unit.State.IsOnGround, _isLeftHand);
        yield return Wait.For(Drift(Unit.Animator.SetTrigger(animation.GetPushAnimation())));

        if (_wayOut.HasLength)
            yield return Wait.For(ComeOut());
        if (_leavesWall)
            UnitBody.Forward = -UnitBody.Forward;
        Unit.TurnVelocityToForward(GetTakeOffVelocity(_horizontalVelocity, VerticalVelocity));
        UnitBody.Velocity += _joystickExtraVelocity.ToVector3();
        _fallAnimation.Start(PlayFall(animation));

        while (UnitBody.Velocity.Y >= Data.VelocityToExit)
        {
            Unit.ResetSkinLookDirection();
            yield return Wait.Frame;
            UnitBody.ApplyGravity(Clock.Delta);
            CanBeInterrupted = _airJumps.CanJumpOffNothing;
            if (CanSteer)
                Steer();
            KeepOffWalls();
            UnitBody.ApplyVelocity(Clock.Delta);
        }
        if (Unit.HasAttribute(ControlledByJoystick))
            Unit.State.Attributes.TryApply(RunAccelerationReady);
    }

    protected override void FinalizeSkill()
    {
        CanBeInterrupted = false;
        Physics.LetMeet(UnitUtils.PlayerLayer, UnitUtils.EnvironmentDecorLayer, true);
        Unit.ResetSkinLookDirection();
        base.FinalizeSkill();
    }

    /// The animation of the rise can outlast the jump. The fall's then follows, if the unit still falls.
    private Routine PlayFall(JumpAnimationData animation)
    {
        if (animation.GetTransitionAnimation() is { } transition)
            yield return Wait.For(StartTrigger(transition));
        if (IsRunning || Unit.IsExist && Unit.HasAttribute(Falling) && !Unit.HasAttribute(UsingSkill))
            animation.PlayFlyAnimation(Unit.Animator);
    }

    private Routine Drift(float seconds)
    {
        for (var time = 0f; time < seconds; time += Clock.Delta)
        {
            UnitBody.ApplyVelocity(Clock.Delta);
            yield return Wait.Frame;
        }
    }

    /// Moves out from under the eaves first. A jump straight up would hit the eaves and end below them again.
    private Routine ComeOut()
    {
        var seconds = MathF.Max(_wayOut.Flat.Length() / WayOutSpeed, _wayOut.Y / VerticalVelocity);
        UnitBody.Velocity = _wayOut / seconds;
        return Drift(seconds);
    }

    private void Steer()
    {
        var camera = cameraManager.MainCamera?.Transform;
        Unit.RotateByInput(Steering, camera, Data.RotateSpeed);
        if (UnitBody.HorizontalVelocity.Length() >= Unit.Movement.WalkSpeed || Unit.Detector.HasWallForward(out _))
            return;
        Unit.RotateByInput(Steering, camera, Data.RotateSpeed);
        var velocity = UnitBody.Velocity + Steering.ToVector3() * (Data.JoystickExtraSpeed * Clock.Scale);
        var fastest = (Data.AccelerateSettings?.MaxSpeed ?? Unit.Movement.MaxSpeed) * Data.MaxJumpHeight;
        UnitBody.Velocity = velocity.Flat.AtMost(fastest) with { Y = velocity.Y };
    }

    /// A wall at head height pushes the unit away, with less force the closer the wall is.
    private void KeepOffWalls()
    {
        var head = UnitBody.Position + UnitBody.Transform.Up * (HeadRoom * UnitBody.Height);
        if (
            !Unit.Detector.HasRayHit(
                new(head, UnitBody.Forward.Normalized),
                UnitBody.Radius,
                Unit.Movement.Settings.CollisionLayer,
                out var wall
            )
        )
            return;
        var push = wall.Distance / UnitBody.Radius;
        UnitBody.Velocity = new(wall.Normal.X * push, UnitBody.Velocity.Y, wall.Normal.Z * push);
    }
}
