namespace Korrin.UI;

/// The button of one of several pages or values. The open one has the hero's colour and stands out.
public sealed class TabFace : ControlFace
{
    private const float BesideIcon = 78;

    private string _text = "";
    private string _icon = "";
    private bool _isOpen;

    public string Text
    {
        get => _text;
        set => Change(ref _text, value);
    }
    public string Icon
    {
        get => _icon;
        set => Change(ref _icon, value);
    }
    public bool IsOpen
    {
        get => _isOpen;
        set => Change(ref _isOpen, value);
    }

    /// The width that the text can have before it is made smaller.
    public float RoomForText =>
        Icon.Length == 0 ? Box.Area.Size.X - Box.Area.Size.Y * 0.6f : Box.Area.Size.X - BesideIcon - Box.Area.Size.Y * 0.3f;

    /// The font size before the text is made smaller.
    public float TextSize => MathF.Min(22, Box.Area.Size.Y * 0.42f);

    protected override void Draw(UiPen pen)
    {
        var area = Raise(Box.Area);
        var line = IsOpen ? Theme.Night : Color.Blend(Theme.Mist, Theme.Paper, Shine);
        var fill = IsOpen ? AccentInk : Color.Blend(Theme.Panel, Theme.Raised, Shine);
        if (!IsOpen && Shine > 0)
            Glow(pen, area, AccentInk with { A = 0.3f * Shine }, 10);
        pen.Shape(Edged(area, fill, IsOpen ? fill.Toward(Theme.Night, 0.12f) : fill.Toward(Theme.Night, 0.3f)));
        var text = Say(Text);
        var look = Looks.Strong.In(line) with { Size = TextSize };
        if (Icon.Length == 0)
        {
            Write(pen, text, area.Center, look, RoomForText);
            return;
        }
        pen.Icon(Icon, new(area.Min.X + 44, area.Center.Y), 36, line, IsOpen ? Theme.Paper : Theme.Raised, 1);
        Write(pen, text, new(area.Min.X + BesideIcon, area.Center.Y), look, RoomForText, TextAlign.Left);
    }
}
