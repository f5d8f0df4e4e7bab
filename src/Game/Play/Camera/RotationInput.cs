using R3;

namespace Korrin.Session;

/// Mouse and right stick turn the camera as fast as the player likes, at any frame rate and in slow motion.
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

    /// How far the hand turns the camera.
    /// A mouse with an arrow points at buttons, and fingers turn the camera when nothing else does.
    private Vector2 ReadHand()
    {
        var look = Screen.HidesPointer || Input.Kind == InputKind.Pad ? _lookAction.Direction : Vector2.Zero;
        return look.IsZero() ? (_controls ??= windowModelsFactory.Build<InputPopupViewModel>(asSingle: true)).Rotation.Value : look;
    }

    /// How much of a sixtieth of a second the frame took.
    private static float FrameShare() => Clock.Delta > 0 ? Clock.Delta * 60 : 1;
}
