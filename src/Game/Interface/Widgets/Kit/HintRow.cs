namespace Korrin.UI;

/// Keys with what they do, from left to right.
public sealed class HintRow : DrawnWidget
{
    private const float CapSize = 32;

    private IReadOnlyList<KeyHint> _hints = [];

    public IReadOnlyList<KeyHint> Hints { get => _hints; set => Change(ref _hints, value); }

    protected override void Draw(UiPen pen)
    {
        var at = new Vector2(Box.Area.Min.X, Box.Area.Center.Y);
        foreach (var (action, text) in Hints)
        {
            var width = KeyCap.Width(pen, action, CapSize);
            KeyCap.Draw(pen, action, at + new Vector2(width / 2, 0), CapSize);
            at.X += width + 12;
            at.X += pen.Text(Say(text), at - new Vector2(0, 7), Looks.Caption.In(Theme.Paper)) + 34;
        }
    }
}

/// An action of the game or a key, and the term or words for what it does.
public sealed record KeyHint(string Action, string Text);
