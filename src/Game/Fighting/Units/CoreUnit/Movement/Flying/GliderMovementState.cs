using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Flies on lift and drag.
public sealed class GliderMovementState(IUnit unit, GliderMoveStateSettings settings, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    private const float WallRunningMaxAngle = 90;
    /// A stick less to the side than this, squared, does not bank.
    private const float BankingFrom = 0.1f;

    private Vector3 _cachedUp = Vector3.Up;
    private IWingsSuit? _wings;

    public override void Enter()
    {
        _wings = Animator.Visuals.Wings;
        Apply(GlidingInAir);
        Animator.SetIsGrounded(false);
        CameraManager.SetCamera(CameraType.Gliding);
        ShowGlider(true);
    }

    public override void Exit()
    {
        CameraManager.SetCamera(CameraType.Game);
        Body.Forward = Body.Forward.Flat;
        Remove(GlidingInAir);
        ShowGlider(false);
    }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        var stick = State.PureStickDirection;
        var input = Vector3.Up * stick.Y + Body.Forward.Flat.Normalized.Turned(90) * stick.X;
        var forces = GetGravity() + GetPull(input) + GetDrag() + GetLift(input);
        Steer(input);
        if (input.Y < 0) input.Y *= settings.DownPullForce;

        var velocity = Body.Velocity + (forces + input) * Clock.Delta;
        velocity.Y = MathF.Max(velocity.Y, -Body.CalculatedMaxFallSpeed);
        Body.Velocity = velocity.AtMost(settings.MaxSpeed);
        AnimatorMovementSpeed = Body.Velocity.LengthSquared();
        Body.ApplyGravity(Clock.Delta);
        Body.ApplyVelocity(Clock.Delta);
        _wings?.SetTilt(Body.Forward);
        TryStartWallRunning(WallRunningMaxAngle, true, true, 0);
    }

    /// Whoever banks feels less of it.
    private Vector3 GetGravity() => Vector3.Down * (Unit.Settings.DefaultGravityAcceleration * settings.GravityScale * Body.Transform.Up.Y);

    private Vector3 GetPull(Vector3 input) => Body.Forward * settings.BasePullForce + Body.Forward.Flat * (MathF.Max(input.Y, 0) * settings.InputPullForce);

    private Vector3 GetDrag()
    {
        var air = -Body.Velocity;
        var broadside = MathF.Min(MathF.Abs(Vector3.Dot(air.Normalized, Body.Transform.Up)), 1);
        var shape = float.Blend(settings.ShapeDragMaxCoefficient, settings.ShapeDragMinCoefficient, broadside);
        return air.Normalized * (air.LengthSquared() * settings.AirDensity * shape / 2);
    }

    private Vector3 GetLift(Vector3 input)
    {
        if (input.Y < 0) return Vector3.Zero;
        var (air, up) = (-Body.Velocity, Body.Transform.Up);
        var scale = settings.LiftScale.At(Vector3.Angle(air, Body.Forward));
        return up * (air.Without(up).LengthSquared() * settings.WingsLift * settings.AirDensity / 2 * scale);
    }

    private void Steer(Vector3 input)
    {
        var (up, turnSpeed) = (Vector3.Up, settings.UpVectorResetSpeed);
        if (!input.IsZero())
        {
            var right = Body.Transform.Right;
            var sideways = input.Along(right);
            var bank = sideways.LengthSquared() <= BankingFrom ? 0 : Vector3.Angle(input, Body.Forward) * (Vector3.Dot(right, sideways) > 0 ? -1 : 1);
            (up, turnSpeed) = (Quaternion.About(Body.Forward, bank) * Body.Transform.Up, settings.UpVectorTurnSpeed);
        }
        _cachedUp = Vector3.MoveTowards(_cachedUp, up.Normalized, turnSpeed * Clock.Delta);
        if (Body.Velocity.HasLength) Body.Transform.Rotation = Quaternion.Look(Body.Velocity, _cachedUp);
    }

    private void ShowGlider(bool isGliding)
    {
        Animator.Visuals.SetElementEnabled(AvatarMeshElement.Glider, isGliding);
        Animator.Visuals.SetElementEnabled(AvatarMeshElement.Shield, !isGliding);
    }
}
