namespace Korrin.UI;

/// Brings the focus to the buttons over the world, for hands that have no pointer in play. Everything stands still as long as it is there.
public sealed class HudFocus : SceneComponent
{
    private readonly InputAction _menu = Input.Action("OpenMenu");
    private readonly InputAction _move = Input.Action("Move");
    private readonly InputAction _use = Input.Action("Interaction");
    private IPauseService _pauseService = null!;
    private IViewNavigationTrackingService _views = null!;
    private IPlayerInputActivator _hands = null!;
    private bool _isOn;

    /// The button that had the focus last. If it goes, as the way off a stage does, nothing here is wanted any more.
    private SceneObject? _last;

    /// A press of the mouse takes the focus away, and clicks only when it ends.
    private bool _wasClicking;

    /// The button that the focus begins at, unless a lesson points at another beside it. The squad's cards have keys of their own.
    public required SceneObject First { get; init; }

    private SceneObject Begin =>
        First
            .Transform.Parent!.FindAll<TutorialTargetObjectView>(In.Children)
            .Find(target => target.IsPointedAt && target.Find<Button>() is { CanBeUsed: true, TakesFocus: true })
            ?.SceneObject
        ?? First;

    /// While somebody watches, the buttons are away.
    private bool IsSeen => Find<UiGroup>() is not { Alpha: 0 };

    public void Construct(IPauseService pauseService, IViewNavigationTrackingService views, IPlayerInputActivator hands)
    {
        _pauseService = pauseService;
        _views = views;
        _hands = hands;
    }

    /// Late: a button that has the key for itself comes first.
    protected override void OnLateFrame()
    {
        var isClicking = Input.IsDown(Key.MouseLeft);
        if (!_views.IsCurrentViewBattleScreen)
            Switch(false);
        else if (_menu.IsPressed)
            Go(!_isOn && IsSeen && _hands.IsActivePlayerInput && Clock.Scale > 0 ? Begin : null);
        else if (_isOn && (IsLeft() || _last is { IsActiveInScene: false } || Ui.Focus is null && !isClicking && !_wasClicking))
            Go(null);
        else if (!_isOn && Clock.Scale > 0)
            DropFocus(); // a window that is gone has given it back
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

    /// Over the running world the focus is only in windows that ask for it.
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

    /// A pad moves the focus with what it runs and takes things with.
    private static bool IsPressedOnKeys(InputAction action)
    {
        foreach (var binding in action.Bindings)
            if (!binding.Key.IsOnPad && Input.IsPressed(binding.Key))
                return true;
        return false;
    }

    /// The keys that are written on the buttons work here, too, and the one that says yes in windows.
    private void PressKeys()
    {
        if (IsPressedOnKeys(_use))
            Ui.Focus?.Find<Button>()?.Click();
        foreach (var face in FindAll<ButtonFace>(In.Children))
            if (face.Action.Length > 0 && Input.Action(face.Action).IsPressed)
            {
                face.Find<Button>(In.Parents)?.Click();
                return; // some buttons have two faces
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
