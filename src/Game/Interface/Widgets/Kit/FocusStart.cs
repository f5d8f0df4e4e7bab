namespace Korrin.UI;

/// One of several, of which one is chosen: arrow keys and gamepad begin there.
public interface IChoice
{
    bool IsChosen { get; }
}

/// Where arrow keys and gamepad begin in a window. Without one they leave it alone, as they must over the world.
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

    /// A control to begin at, or what holds some. As long as it has none, any other of the window will do.
    public required SceneObject First { get; init; }

    /// False where the window asks nothing: there the key for yes only shows where the focus begins, and changes nothing unseen.
    public bool IsFirstYes { get; init; } = true;

    /// Keys that say yes here besides Enter, because they led here.
    public IReadOnlyList<Key> Yes { get; init; } = [];

    private bool IsAskedFor => Input is { Kind: InputKind.Pad, VirtualMouse: null } || Array.Exists(Ways, Input.IsPressed);

    /// What can be used in there: the chosen one of several, or else the first.
    public static SceneObject? Within(SceneObject part)
    {
        var usable = part.FindAll<UiControl>(In.Children).FindAll(control => control is { CanBeUsed: true, TakesFocus: true });
        return (usable.Find(control => control.Find<IChoice>(In.Parents) is { IsChosen: true }) ?? usable.FirstOrDefault())?.SceneObject;
    }

    /// For a window that stays and asks something new: the focus leaves the answer to what was asked before.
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

    /// After a pointer was used, the first arrow key only shows where it begins.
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

    /// Whether it lies in a window that is covered, as when a lesson pointed there just as this one came up. What lies in a newer one
    /// has only no place yet.
    private bool IsLeftBehind(SceneObject focus) =>
        focus.IsAlive
        && !focus.Transform.IsWithin(Transform)
        && focus.Find<UiBox>() is { IsInFront: false }
        && !(focus.Find<FocusStart>(In.Parents)?._openedIn > _openedIn);

    /// Lets the button for yes work at once: nobody has to look for the focus.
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

    /// What the player came from may be done with: then the window below begins at the next.
    protected override void OnDisabled() =>
        Ui.Focus =
            _before is { IsAlive: true, IsActiveInScene: true } && _before.Find<IChoice>(In.Parents) is not { IsChosen: false }
                ? _before
                : null;

    private void Begin()
    {
        var first = Within(First);
        if ((first ?? Within(SceneObject)) is not { } begin || !begin.Get<UiBox>().IsInFront)
            return; // what has just come up has no place yet: the next frame tries again
        _standIn = first is null ? begin : null;
        Ui.Focus = begin;
    }
}
