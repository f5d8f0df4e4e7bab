using R3;

namespace Korrin.Units.CoreUnit;

/// Wants to go where the stick points, seen from the camera.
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

    /// What the hero before was held by holds nobody else.
    protected override void OnCreated() => _playerInputActivator.IsActivePlayerInput = IsActive;

    /// The camera turns while the stick is held.
    protected override void OnFrame()
    {
        if (!Unit.IsActive || Unit.State.DisableMovementInput)
            return;
        var cameraForward = _cameraManager.PlayerCamera?.Forward ?? Vector2.Zero;
        _lastInput = CameraUtility.ConvertToCameraDirection(_inputManager.Input.Value.Direction, cameraForward).ToVector3();
        ReactiveDirection.Value = _lastInput;
    }

    /// Who has left the street has no say.
    protected override void OnEnableInput(bool enable)
    {
        if (Unit.IsExist)
            _playerInputActivator.IsActivePlayerInput = enable;
    }
}
