using R3;

namespace Korrin.Units.CoreUnit;

/// The input of the player's hero, who wants to go where the stick points, seen from the camera.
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

    /// A new hero begins with free hands: what the last one was held by holds nobody else.
    protected override void OnCreated() => _playerInputActivator.IsActivePlayerInput = IsActive;

    /// Follows the camera, which turns while the stick is held.
    protected override void OnFrame()
    {
        if (!Unit.IsActive || Unit.State.DisableMovementInput)
            return;
        var cameraForward = _cameraManager.PlayerCamera?.Forward ?? Vector2.Zero;
        _lastInput = CameraUtility.ConvertToCameraDirection(_inputManager.Input.Value.Direction, cameraForward).ToVector3();
        ReactiveDirection.Value = _lastInput;
    }

    /// Tells the others, unless the hero has left the street.
    protected override void OnEnableInput(bool enable)
    {
        if (Unit.IsExist)
            _playerInputActivator.IsActivePlayerInput = enable;
    }
}
