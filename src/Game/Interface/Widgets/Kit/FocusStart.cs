namespace Korrin.UI;

/// One of several options, of which one is chosen. The focus begins at the chosen one.
public interface IChoice
{
    bool IsChosen { get; }
}

/// Where the focus begins in a window for keyboards and gamepads. Views over the running game have none, so that keys and stick keep their
/// use there.
public sealed class FocusStart : SceneComponent
{
    private static readonly Key[] Ways =
    [
        Key.Up,
        Key.Down,
        Key.Left,
        Key.Right,
        Key.PadUp,
        Key.PadDown,
        Key.PadLeft,
        Key.PadRight,
        Key.PadLeftStick,
    ];

    private SceneObject? _before;
    private SceneObject? _standIn;
    private long _openedIn; // the frame

    /// The control that gets the focus first, or an object with several controls. As long as there is none, any other control of the window
    /// is used.
    public required SceneObject First { get; init; }

    /// False where the window asks no question: then the confirm key only shows where the focus begins, and presses nothing that the player
    /// has not seen.
    public bool IsFirstYes { get; init; } = true;

    /// Keys that confirm in this window besides Enter, because the player opened it with them.
    public IReadOnlyList<Key> Yes { get; init; } = [];

    private bool IsAskedFor => Input is { Kind: InputKind.Pad, VirtualMouse: null } || Array.Exists(Ways, Input.IsPressed);

    /// The first usable control in an object: the chosen option, or else the first one.
    public static SceneObject? Within(SceneObject part)
    {
        var usable = part.FindAll<UiControl>(In.Children).FindAll(control => control is { CanBeUsed: true, TakesFocus: true });
        return (usable.Find(control => control.Find<IChoice>(In.Parents) is { IsChosen: true }) ?? usable.FirstOrDefault())?.SceneObject;
    }

    /// For a window that stays open and asks a new question: the focus leaves the answer to the old one.
    public void BeginAgain()
    {
        if (IsWorking)
            _standIn = Ui.Focus;
    }

    protected override void OnEnabled()
    {
        _before = Ui.Focus;
        _openedIn = Clock.Frame;
        Ui.Focus = null;
        if (Input.Kind == InputKind.Pad)
            Begin();
    }

    /// After the pointer was used there is no focus. Then the first arrow key only sets it.
    protected override void OnFrame()
    {
        if (Ui.Focus is null ? IsAskedFor : Ui.Focus == _standIn || IsLeftBehind(Ui.Focus))
            Begin();
        else if (Ui.Focus is null && Input.IsPressed(Key.Enter))
            Use(Within(First), Key.Enter);
        else
            foreach (var key in Yes)
                if (Input.IsPressed(key))
                    Use(Ui.Focus ?? Within(First), key);
    }

    /// Whether the focus is on a widget that this window covers, as when a lesson pointed there just as this window opened. A widget in a
    /// newer window does not count: it is only not laid out yet.
    private bool IsLeftBehind(SceneObject focus) =>
        focus.IsAlive
        && !focus.Transform.IsWithin(Transform)
        && focus.Find<UiBox>() is { IsInFront: false }
        && !(focus.Find<FocusStart>(In.Parents)?._openedIn > _openedIn);

    /// Makes the confirm key work at once, before any widget has the focus.
    private void Use(SceneObject? control, Key key)
    {
        if (control?.Find<Button>() is not { CanBeUsed: true } button || !button.Get<UiBox>().IsInFront)
            return;
        Input.Take(key);
        if (IsFirstYes)
            button.Click();
        else
            Begin();
    }

    /// Gives the focus back to the widget that had it before this window. If that widget is gone or no longer the chosen option, the window
    /// below chooses a new one.
    protected override void OnDisabled() =>
        Ui.Focus =
            _before is { IsAlive: true, IsActiveInScene: true } && _before.Find<IChoice>(In.Parents) is not { IsChosen: false }
                ? _before
                : null;

    private void Begin()
    {
        var first = Within(First);
        if ((first ?? Within(SceneObject)) is not { } begin || !begin.Get<UiBox>().IsInFront)
            return; // a new widget has no place until the next frame, which tries again
        _standIn = first is null ? begin : null;
        Ui.Focus = begin;
    }
}
