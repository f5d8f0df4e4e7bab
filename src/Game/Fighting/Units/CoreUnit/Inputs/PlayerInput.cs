using R3;

namespace Korrin.Units.CoreUnit;

/// The input of the player's hero: the stick direction relative to the camera.
public sealed class PlayerInput : AbstractUnitInput
{
    private ICameraManager _cameraManager = null!;
    private IInputManager _inputManager = null!;
    private IPlayerInputActivator _playerInputActivator = null!;
    private Vector3 _lastInput;

    public override Vector3 Direction => _lastInput.IsZero() ? Unit.Body.Forward : _lastInput;
    public override ReactiveProperty<Vector3> ReactiveDirection { get; } = new();

    public void Construct(ICameraManager cameraManager, IInputManager inputManager, IPlayerInputActivator playerInputActivator)
    {
        _cameraManager = cameraManager;
        _inputManager = inputManager;
        _playerInputActivator = playerInputActivator;
    }

    /// Resets the global flag, because a block of the previous hero's input must not apply to the new hero.
    protected override void OnCreated() => _playerInputActivator.IsActivePlayerInput = IsActive;

    /// Updated every frame, because the camera may turn while the stick is held.
    protected override void OnFrame()
    {
        if (!Unit.IsActive || Unit.State.DisableMovementInput)
            return;
        var cameraForward = _cameraManager.PlayerCamera?.Forward ?? Vector2.Zero;
        _lastInput = CameraUtility.ConvertToCameraDirection(_inputManager.Input.Value.Direction, cameraForward).ToVector3();
        ReactiveDirection.Value = _lastInput;
    }

    /// Updates the global flag, unless the hero no longer exists.
    protected override void OnEnableInput(bool enable)
    {
        if (Unit.IsExist)
            _playerInputActivator.IsActivePlayerInput = enable;
    }
}
