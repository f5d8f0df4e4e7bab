namespace Korrin.UI;

/// A single key cap. On a button it is hidden while the player uses touch; within a text it stays.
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

    /// The box becomes as wide as the key, so that the widgets beside it make room.
    public bool TakesRoom { get; init; }
    public bool IsDim
    {
        get => _isDim;
        set => Change(ref _isDim, value);
    }

    /// Sets the width before the row is laid out. Setting it in Draw would let the key cover the text beside it for one frame.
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
