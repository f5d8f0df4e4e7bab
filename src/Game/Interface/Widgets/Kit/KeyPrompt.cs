namespace Korrin.UI;

/// A single key cap.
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
    public bool IsDim
    {
        get => _isDim;
        set => Change(ref _isDim, value);
    }

    protected override void Draw(UiPen pen) => KeyCap.Draw(pen, Action, Box.Area.Center, Box.Area.Size.Y, IsDim, Growth);
}
