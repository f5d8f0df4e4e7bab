using R3;

namespace Korrin.Session;

/// The mouse and the right stick turn the camera at the speed in the settings, at any frame rate and in slow motion.
public sealed class RotationInput(
    IDevelopmentSettings developmentSettings,
    IPlayerInputActivator playerInputActivator,
    PlayerInputSettings inputSettings,
    ICameraManager cameraManager,
    IWindowModelsFactory windowModelsFactory
) : IRotationInput, ITick
{
    private readonly InputAction _lookAction = Input.Action(inputSettings.KeyboardConfig.LookAction);
    private readonly ReactiveProperty<Vector2> _swipe = new();
    private readonly ReactiveProperty<bool> _isScreenTouched = new();
    private InputPopupViewModel? _controls;

    public ReadOnlyReactiveProperty<Vector2> Swipe => _swipe;
    public ReadOnlyReactiveProperty<bool> IsScreenTouched => _isScreenTouched;

    public void Tick()
    {
        _swipe.Value = playerInputActivator.IsActivePlayerInput
            ? ReadHand() * developmentSettings.CameraSensitivity / FrameShare()
            : Vector2.Zero;
        _isScreenTouched.Value = !_swipe.Value.IsZero();
        cameraManager.PlayerCamera?.AxisRotationsInput = _swipe.Value;
    }

    /// The player's input for the camera. While the mouse cursor is visible, the mouse points at buttons and does not turn the camera.
    /// Touches count when no other device turns it.
    private Vector2 ReadHand()
    {
        var look = Screen.HidesPointer || Input.Kind == InputKind.Pad ? _lookAction.Direction : Vector2.Zero;
        return look.IsZero() ? (_controls ??= windowModelsFactory.Build<InputPopupViewModel>(asSingle: true)).Rotation.Value : look;
    }

    /// The frame's duration in sixtieths of a second.
    private static float FrameShare() => Clock.Delta > 0 ? Clock.Delta * 60 : 1;
}
