namespace Korrin.UI;

/// Moves the focus to the buttons over the world, for players whose device has no pointer during play. The game is paused as long as a
/// button has the focus.
public sealed class HudFocus : SceneComponent
{
    private readonly InputAction _menu = Input.Action("OpenMenu");
    private readonly InputAction _move = Input.Action("Move");
    private readonly InputAction _use = Input.Action("Interaction");
    private IPauseService _pauseService = null!;
    private IViewNavigationTrackingService _views = null!;
    private IPlayerInputActivator _playerInput = null!;
    private IHeroHands? _hands;
    private bool _isOn;

    /// The button that had the focus last. When it is hidden, like the button for leaving a stage, the focus leaves these buttons.
    private SceneObject? _last;

    /// Whether the mouse button was down in the last frame. Pressing it takes the focus away, but the click comes only on release.
    private bool _wasClicking;

    /// The button that gets the focus first, unless a lesson points at another one beside it. The squad's cards have keys of their own.
    public required SceneObject First { get; init; }

    private SceneObject Begin =>
        First
            .Transform.Parent!.FindAll<TutorialTargetObjectView>(In.Children)
            .Find(target => target.IsPointedAt && target.Find<Button>() is { CanBeUsed: true, TakesFocus: true })
            ?.SceneObject
        ?? First;

    /// False while the buttons are hidden because the player watches a scene.
    private bool IsSeen => Find<UiGroup>() is not { Alpha: 0 };

    public void Construct(
        IPauseService pauseService,
        IViewNavigationTrackingService views,
        IPlayerInputActivator playerInput,
        IHeroHands? hands = null
    )
    {
        _pauseService = pauseService;
        _views = views;
        _playerInput = playerInput;
        _hands = hands;
    }

    /// Runs late, so that a button with its own use of the key comes first.
    protected override void OnLateFrame()
    {
        var isClicking = Input.IsDown(Key.MouseLeft);
        if (!_views.IsCurrentViewBattleScreen)
            Switch(false);
        else if (_menu.IsPressed)
            Go(!_isOn && IsSeen && _playerInput.IsActivePlayerInput && _hands is not { MayPause: false } && Clock.Scale > 0 ? Begin : null);
        else if (_isOn && (IsLeft() || _last is { IsActiveInScene: false } || Ui.Focus is null && !isClicking && !_wasClicking))
            Go(null);
        else if (!_isOn && Clock.Scale > 0)
            DropFocus(); // a window that was closed has given the focus back to the HUD
        if (_isOn)
            PressKeys();
        _wasClicking = isClicking;
        _last = _isOn ? Ui.Focus?.SceneObject : null;
    }

    protected override void OnDisabled()
    {
        Switch(false);
        DropFocus();
    }

    /// While the game runs, only windows that ask for the focus may have it.
    private static void DropFocus()
    {
        if (Ui.Focus is { } focus && focus.Find<FocusStart>(In.Parents) is null)
            Ui.Focus = null;
    }

    private void Go(SceneObject? to)
    {
        Ui.Focus = to;
        Switch(to is not null);
    }

    private bool IsLeft() => Input.IsPressed(Key.Escape) || Input.IsPressed(Key.PadEast) || IsPressedOnKeys(_move);

    /// True for keys of the keyboard and mouse only: a gamepad moves the focus with the same stick and button that move the hero and use
    /// things.
    private static bool IsPressedOnKeys(InputAction action)
    {
        foreach (var binding in action.Bindings)
            if (!binding.Key.IsOnPad && Input.IsPressed(binding.Key))
                return true;
        return false;
    }

    /// The keys shown on the buttons work here, too, and so does the one that confirms in windows.
    private void PressKeys()
    {
        if (IsPressedOnKeys(_use))
            Ui.Focus?.Find<Button>()?.Click();
        foreach (var face in FindAll<ButtonFace>(In.Children))
            if (face.Action.Length > 0 && Input.Action(face.Action).IsPressed)
            {
                face.Find<Button>(In.Parents)?.Click();
                return; // once is enough: some buttons have two faces
            }
    }

    private void Switch(bool isOn)
    {
        if (_isOn == isOn)
            return;
        _isOn = isOn;
        if (isOn)
            _pauseService.RequestPause(GetType());
        else
            _pauseService.ReleasePauseRequest(GetType());
    }
}
