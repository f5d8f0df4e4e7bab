/*
 * Feeds panel lines to a virtual list: Show keeps the lines and resets the count, FillItem reads
 * them by index, and the clicks and steps of the rows go out through the list's own events.
 */
namespace Korrin.Cheats;

/// A list of options of any length: only the rows in view exist.
public sealed class OptionList : VirtualList<OptionRow>
{
    private IReadOnlyList<PanelLine> _lines = [];

    public required SceneObject Row { get; init; }

    public event Action<PanelLine>? Clicked;
    public event Action<PanelLine, int>? Stepped;

    public void Show(IReadOnlyList<PanelLine> lines)
    {
        // Stored before Reset, since FillItem takes its lines from this field.
        _lines = lines;
        Reset(lines.Count);
    }

    protected override OptionRow MakeItem(Transform parent)
    {
        var row = Row.Copy(parent).Get<OptionRow>();
        row.Clicked += line => Clicked?.Invoke(line);
        row.Stepped += (line, direction) => Stepped?.Invoke(line, direction);
        return row;
    }

    protected override void FillItem(OptionRow item, int index) => item.Show(_lines[index]);
}
