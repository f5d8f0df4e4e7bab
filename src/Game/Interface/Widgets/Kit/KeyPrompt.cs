namespace Korrin.UI;

/// A single key cap. On a button it is gone while fingers touch the screen; between words it stays.
public sealed class KeyPrompt : DrawnWidget
{
    private string _action = "";
    private bool _isDim;

    /// An action of assets/Input.json, or a key.
    public string Action
    {
        get => _action;
        set => Change(ref _action, value);
    }

    /// Where the key grows in small windows: -1 down, 1 up, or 0 for both.
    public int Growth { get; init; }

    /// Its box becomes as wide as what is written on the key, so that whatever stands beside it makes room.
    public bool TakesRoom { get; init; }
    public bool IsDim
    {
        get => _isDim;
        set => Change(ref _isDim, value);
    }

    /// Before the row is laid out: once it is drawn, the key would lie on the words beside it for a picture.
    protected override void OnLateFrame()
    {
        if (TakesRoom)
            Box.Size = Box.Size with { X = KeyCap.Width(Action, Box.Size.Y) };
    }

    protected override void Draw(UiPen pen)
    {
        if (TakesRoom || Input.Kind != InputKind.Touch)
            KeyCap.Draw(pen, Action, Box.Area.Center, Box.Area.Size.Y, IsDim, Growth);
    }
}
