using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// A flight with lift and drag. Stick ahead keeps the height, stick back dives, and the glider rolls to the wanted side.
public sealed class GliderMovementState(IUnit unit, GliderMoveStateSettings settings, ICameraManager cameraManager)
    : AbstractMovementState(unit, cameraManager)
{
    private const float WallRunningMaxAngle = 90;

    /// The least share of the expected movement. With less the glider has hit an obstacle.
    private const float LeastHeadway = 0.3f;

    /// How long before it would touch a wall the glider begins to turn along it.
    private const float WallTurnSeconds = 0.15f;
    private static readonly NameId ShowWingsTrigger = "ShowWings";

    private Vector3 _cachedUp = Vector3.Up;
    private IWingsSuit? _wings;

    public override void Enter()
    {
        _wings = Animator.Visuals.Wings;
        Apply(GlidingInAir);
        Apply(FloatInAir);
        _cachedUp = Vector3.Up;
        if (Body.HorizontalVelocity.Length() < settings.StartSpeed)
            Body.Velocity = Body.Forward.Flat.Normalized * settings.StartSpeed;
        Animator.Driver.SetTrigger(ShowWingsTrigger);
        Animator.SetIsGrounded(false);
        CameraManager.SetCamera(CameraType.Gliding);
        ShowGlider(true);
    }

    public override void Exit()
    {
        CameraManager.SetCamera(CameraType.Game);
        AnimatorMovementSpeed = 1; // a sprint after the flight starts from this speed
        Body.Forward = Body.Forward.Flat;
        Body.Velocity = Body.HorizontalVelocity;
        if (!IsPausedBySkill)
        {
            Remove(GlidingInAir);
            Remove(FloatInAir);
        }
        Remove(Landing);
        if (_wings is not null)
        {
            _wings.LeftTrailPower = 0;
            _wings.RightTrailPower = 0;
        }
        ShowGlider(false);
    }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        var side = GetSide();
        var input = Vector3.Up * State.PureStickDirection.Y + Body.Forward.Flat.Normalized.Turned(90) * side;
        var forces = GetGravity() + GetPull(input) + GetDrag() + GetLift(input);
        Steer(side);
        if (input.Y < 0)
            input.Y *= settings.DownPullForce;

        var velocity = Body.Velocity + (forces + input) * Clock.Delta;
        velocity.Y = MathF.Max(velocity.Y, -Body.CalculatedMaxFallSpeed);
        velocity = velocity.AtMost(settings.MaxSpeed);
        Body.Velocity = TurnAlongWalls(velocity);
        AnimatorMovementSpeed = Body.Velocity.LengthSquared();
        Body.ApplyGravity(Clock.Delta);
        var from = Body.Position;
        Body.ApplyVelocity(Clock.Delta);
        if (Vector3.Distance(from, Body.Position) < velocity.Length() * Clock.Delta * Clock.Scale * LeastHeadway)
            Apply(Falling);
        Show(side);
        if (IsGrounded)
            Apply(Landing);
        TryStartWallRunning(WallRunningMaxAngle, true, true, 0);
    }

    /// Turns the flight along a wall ahead and keeps its speed, which carries the glider. Only a wall right ahead stops it.
    private Vector3 TurnAlongWalls(Vector3 velocity)
    {
        var free = Body.KeepNoseFree(velocity, WallTurnSeconds, Ground.Solid);
        if (free == velocity)
            return velocity;
        var share = free.Flat.Length() / velocity.Flat.Length();
        return share < LeastHeadway ? free : (free.Flat / share) with { Y = velocity.Y };
    }

    /// Gravity. It is weaker while the glider rolls.
    private Vector3 GetGravity() => Vector3.Down * (Unit.Settings.DefaultGravityAcceleration * settings.GravityScale * Body.Transform.Up.Y);

    private Vector3 GetPull(Vector3 input) =>
        Body.Forward * settings.BasePullForce + Body.Forward.Flat * (MathF.Max(input.Y, 0) * settings.InputPullForce);

    private Vector3 GetDrag()
    {
        var air = -Body.Velocity;
        var broadside = MathF.Min(MathF.Abs(Vector3.Dot(air.Normalized, Body.Transform.Up)), 1);
        var shape = float.Blend(settings.ShapeDragMaxCoefficient, settings.ShapeDragMinCoefficient, broadside);
        return air.Normalized * (air.LengthSquared() * settings.AirDensity * shape / 2);
    }

    private Vector3 GetLift(Vector3 input)
    {
        if (input.Y < 0)
            return Vector3.Zero;
        var air = -Body.Velocity;
        var up = Body.Transform.Up;
        var scale = settings.LiftScale.At(Vector3.Angle(air, Body.Forward));
        return up * (air.Without(up).LengthSquared() * settings.WingsLift * settings.AirDensity / 2 * scale);
    }

    /// How far the wanted direction lies to the right, from -1 to 1. For a direction behind the glider it is a full turn to one side.
    private float GetSide()
    {
        var wanted = State.StickDirection.ToVector3();
        var ahead = Body.Forward.Flat.Normalized;
        if (State.PureStickDirection.Y < 0)
            return State.PureStickDirection.X;
        // During a finishing move from the air the glider circles, so that it stays above the fight.
        if (State.PureStickDirection == Vector2.Zero && Has(UnitAttributesUtility.Finishing))
            return 1;
        var side = Vector3.Dot(wanted, ahead.Turned(90));
        return Vector3.Dot(wanted, ahead) < 0 ? MathF.CopySign(1, side) : side;
    }

    private void Steer(float side)
    {
        var (sin, cos) = MathF.SinCos(float.Radians(settings.MaxZRotation * side));
        var up = Vector3.Up * cos + Body.Forward.Flat.Normalized.Turned(90) * sin;
        _cachedUp = Vector3.MoveTowards(
            _cachedUp,
            up,
            (side == 0 ? settings.UpVectorResetSpeed : settings.UpVectorTurnSpeed) * Clock.Delta
        );
        if (Body.Velocity.HasLength)
            Body.Transform.Rotation = Quaternion.Look(Body.Velocity, _cachedUp);
    }

    private void Show(float side)
    {
        AnimatorMovementDirection = new(side, 1);
        ForwardTilt = Vector3.Angle(Vector3.Up, Body.Forward) / 90 - 1;
        if (_wings is null)
            return;
        _wings.SetTilt(Body.Forward);
        var power = Body.Velocity.Length() / settings.MaxSpeed;
        _wings.LeftTrailPower = power + MathF.Max(side, 0);
        _wings.RightTrailPower = power + MathF.Max(-side, 0);
    }

    private void ShowGlider(bool isGliding)
    {
        Animator.Visuals.SetElementEnabled(AvatarMeshElement.Glider, isGliding);
        Animator.Visuals.SetElementEnabled(AvatarMeshElement.Shield, !isGliding);
        if (settings.Kite is not { } kite)
            return;
        if (isGliding)
            Unit.Equipment?.Equip(kite);
        else
            Unit.Equipment?.Remove(kite);
    }
}
