namespace Korrin.Units.CoreUnit;

/// Riding. The wanted movement is passed on to the mount.
public sealed class MountedMovementState(
    IUnit unit,
    ICameraManager cameraManager,
    IMountFactory mountFactory,
    ISpeedWindService speedWindService
) : AbstractMovementState(unit, cameraManager)
{
    /// Degrees a second at which a rider who has turned in the saddle turns back to the front.
    private const float TurnSpeed = 540;

    /// Metres from the saddle from which another system must have moved the unit, so that the ride ends.
    private const float Seat = 1;

    private IMount? _mount;
    private CameraType _selectedCameraType;

    public override void Enter()
    {
        Apply(UnitAttributesUtility.Mounted);
        try
        {
            if (!mountFactory.TrySpawn(State.SelectedMount, Unit, out var mount))
            {
                State.SetSelectedMount(null);
                return;
            }
            _mount = mount;
            mount.Activate(Unit);
            _selectedCameraType = mount.IsFlyMount ? CameraType.FlyMount : CameraType.Mount;
            CameraManager.SetCamera(_selectedCameraType);
            Body.Velocity = Vector3.Zero;
            speedWindService.SetEnabled(true);
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
            State.SetSelectedMount(null);
        }
    }

    public override void Exit()
    {
        Body.SetIsTrigger(false);
        Body.CharacterController.IsOn = true;
        CameraManager.SetCamera(CameraType.Game);
        speedWindService.SetEnabled(false);
        Remove(UnitAttributesUtility.Mounted);
        Body.Velocity = Vector3.Zero;
        if (_mount is not null)
            mountFactory.Despawn(_mount);
        _mount = null;
    }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        // The mount takes a share of its own greatest speed, not the rider's speed in metres a second.
        _mount?.Move(moveDirection, lookDirection, MathF.Min(speed, 1));
        Body.Velocity = _mount is null ? Vector3.Zero : VelocityOf(_mount.State);
        if (_mount is null)
            return;
        CameraManager.SetCamera(_selectedCameraType);
        if (Body.Transform.LocalPosition.Length() > Seat)
            State.SetSelectedMount(null);
        if (Unit.CombatManager.ActiveSkills is not { HasRunningSkill: true })
            Body.Transform.LocalRotation = Quaternion.TurnTowards(
                Body.Transform.LocalRotation,
                Quaternion.Identity,
                TurnSpeed * Clock.Delta
            );
    }

    private static Vector3 VelocityOf(MountState mount) =>
        mount.HorizontalVelocity + Vector3.Up * (mount.IsGrounded ? 0 : mount.VerticalVelocity);
}
