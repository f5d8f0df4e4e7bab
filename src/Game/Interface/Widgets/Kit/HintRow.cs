namespace Korrin.UI;

/// A row of keys and their meaning.
public sealed class HintRow : DrawnWidget
{
    private const float CapSize = 32;
    private const float Gap = 12;
    private const float Space = 34;
    private const float Margin = 24;

    private IReadOnlyList<KeyHint> _hints = [];
    private bool _isFocusUsed;

    private static TextLook Words => Looks.Caption.In(Theme.Paper) with { Size = Looks.Caption.Size * Looks.Caption.Growth };

    public IReadOnlyList<KeyHint> Hints
    {
        get => _hints;
        set => Change(ref _hints, value);
    }

    /// Centres the row on a dark plate, so that it is readable over any picture.
    public bool HasPlate { get; init; }

    /// Players who move the focus by keys see keyboard keys instead of the mouse.
    protected override void OnFrame() => Change(ref _isFocusUsed, Ui.Focus is not null);

    protected override void Draw(UiPen pen)
    {
        var at = new Vector2(Box.Area.Min.X, Box.Area.Center.Y);
        if (HasPlate)
        {
            var width = Hints.Sum(hint => KeyCap.Width(hint.Action, CapSize) + Gap + pen.Measure(Say(hint.Text), Words) + Space) - Space;
            pen.Shape(new UiShape(Rect.Around(Box.Area.Center, new(width + 2 * Margin, Box.Area.Size.Y)), Theme.Night) { Radius = 12 });
            at.X = Box.Area.Center.X - width / 2;
        }
        foreach (var (action, text) in Hints)
        {
            var width = KeyCap.Width(action, CapSize);
            KeyCap.Draw(pen, action, at + new Vector2(width / 2, 0), CapSize);
            at.X += width + Gap;
            at.X += pen.Text(Say(text), at - new Vector2(0, 7), Words) + Space;
        }
    }
}

/// An action of the game or a key, and the term or words for what it does.
public sealed record KeyHint(string Action, string Text);
