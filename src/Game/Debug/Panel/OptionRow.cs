/*
 * Fills one row of the panel from a PanelLine and reports what the player does with it. Show
 * stores the line and derives from it which child objects are active. OnCreated wires the buttons,
 * and their handlers pass on whichever line is stored at that moment, so a row can take a new line
 * without being wired again.
 */
using Korrin.UI;

namespace Korrin.Cheats;

/// Shows one line and what can be done with it.
public sealed class OptionRow : SceneComponent
{
    private const float Gap = 8;

    private PanelLine _line;

    public required Label Heading { get; init; }
    public required Label Name { get; init; }
    public required Label Value { get; init; }
    public required SceneObject On { get; init; }
    public required SceneObject Off { get; init; }

    /// The button of options that are methods.
    public required SceneObject Do { get; init; }
    public required SceneObject Chosen { get; init; }
    public required SceneObject Changed { get; init; }
    public required ValueBar Bar { get; init; }
    public required Button Less { get; init; }
    public required Button More { get; init; }

    public event Action<PanelLine>? Clicked;

    /// Raised to make the value one step smaller or larger.
    public event Action<PanelLine, int>? Stepped;

    public void Show(PanelLine line)
    {
        _line = line;
        var option = line.Option;
        var isChoice = line.Choice is not null;
        // A choice must carry its option too, but gets no kind, so the tests of kind below hide
        // its value, switch, bar and step buttons.
        var kind = isChoice ? default(PanelOptionKind?) : option?.Kind;
        Heading.SceneObject.IsActive = option is null;
        Name.SceneObject.IsActive = option is not null;
        (option is null ? Heading : Name).Text = line.Text;
        // For a choice the mark means that it is the option's current value; for an option, that
        // it was changed here.
        Changed.IsActive = isChoice ? Equals(line.Choice, option!.Value) : option is { IsChanged: true };
        Do.IsActive = kind == PanelOptionKind.Button;
        var isSwitch = kind == PanelOptionKind.Switch;
        On.IsActive = isSwitch && (bool)option!.Value!;
        Off.IsActive = isSwitch && !On.IsActive;
        Value.SceneObject.IsActive = kind is PanelOptionKind.Number or PanelOptionKind.Choice or PanelOptionKind.Reading;
        if (Value.SceneObject.IsActive)
            Value.Text = option!.Text;
        More.SceneObject.IsActive = kind == PanelOptionKind.Number;
        Less.SceneObject.IsActive = More.SceneObject.IsActive && !option!.OnlyUp;
        var less = Less.Get<UiBox>();
        var more = More.Get<UiBox>();
        // A number stands left of Less, even where OnlyUp hides that button: with Less at -60 and
        // 40 wide, at -60 - 40 - 8 = -108. Other values take the place of More.
        Value.Box.Offset = Value.Box.Offset with { X = More.SceneObject.IsActive ? less.Offset.X - less.Size.X - Gap : more.Offset.X };
        Value.Color = kind == PanelOptionKind.Choice ? Theme.Energy : Color.White;
        var share = kind == PanelOptionKind.Number ? option!.Share : null;
        Bar.SceneObject.IsActive = share is not null;
        Bar.Set(share ?? 0);
        // Numbers stay out, as they change by Less and More; headings and readings have nothing to
        // click.
        Get<Button>().IsInteractive = isChoice || kind is PanelOptionKind.Button or PanelOptionKind.Switch or PanelOptionKind.Choice;
    }

    protected override void OnCreated()
    {
        var row = Get<Button>();
        row.Clicked += () => Clicked?.Invoke(_line);
        row.StateChanged += state => Chosen.IsActive = state is WidgetState.Hovered or WidgetState.Pressed;
        Less.Clicked += () => Stepped?.Invoke(_line, -1);
        More.Clicked += () => Stepped?.Invoke(_line, 1);
    }
}
