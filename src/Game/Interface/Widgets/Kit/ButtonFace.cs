namespace Korrin.UI;

/// A slanted button with a lip: text, an icon, or both.
public sealed class ButtonFace : ControlFace
{
    private const float Gap = 12;

    private string _text = "";
    private string _icon = "";
    private string _action = "";
    private Color? _ink;
    private Color? _iconInk;
    private Sprite? _ground;
    private float _largestText = 30;
    private bool _isFocusElsewhere;

    /// A term, or plain text.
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

    /// The action whose key is shown on the button, because the key does the same.
    public string Action
    {
        get => _action;
        set => Change(ref _action, value);
    }

    /// The button's colour; null uses the hero's.
    public Color? Ink
    {
        get => _ink;
        set => Change(ref _ink, value);
    }
    public Color? IconInk
    {
        get => _iconInk;
        set => Change(ref _iconInk, value);
    }

    /// A texture for the button, instead of a plain colour.
    public Sprite? Ground
    {
        get => _ground;
        set => Change(ref _ground, value);
    }

    /// The largest font size: higher buttons have no larger text.
    public float LargestText
    {
        get => _largestText;
        set => Change(ref _largestText, value);
    }

    /// The width that the text can have before it is made smaller.
    public float RoomForText => Box.Area.Size.X - IconSize - (IconSize > 0 ? Gap : 0) - Box.Area.Size.Y * 0.5f;

    /// The font size before the text is made smaller.
    public float TextSize => MathF.Min(LargestText, Box.Area.Size.Y * 0.42f);

    /// The key is shown only while it presses this button: the confirm key belongs to the widget with the focus. Touch screens need no
    /// keys.
    public bool ShowsKey =>
        Action.Length > 0
        && !IsDisabled
        && Input.Kind != InputKind.Touch
        && !(_isFocusElsewhere && KeyCap.KeyOf(Action) is Key.Enter or Key.PadSouth);

    private float IconSize => Icon.Length == 0 ? 0 : Box.Area.Size.Y * 0.52f;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Action.Length > 0)
            Change(ref _isFocusElsewhere, Ui.Focus is { IsAlive: true } focus && !Transform.IsWithin(focus.Transform));
    }

    protected override void Draw(UiPen pen)
    {
        var ink = Ink ?? AccentInk;
        var fill = IsDisabled ? Theme.Raised.Toward(Theme.Panel, 0.5f) : ink.Toward(Theme.Paper, 0.25f * Shine);
        var line =
            IsDisabled ? Theme.Faint
            : fill.IsDark ? Theme.Paper
            : Theme.Night;
        var face = Raise(Box.Area);
        if (Shine > 0)
            Glow(pen, face, ink with { A = 0.45f * Shine }, 13);

        var lip = MathF.Max(0, Lip + Lift);
        pen.Shape(Slab(face.Move(-lip * Theme.Slant, -lip), Theme.Night));
        pen.Shape(Edged(face, fill, fill.Toward(Theme.Night, 0.16f)));
        if (Ground is { } ground && !IsDisabled)
            pen.Picture(ground.Texture, Slab(face.Shrink(Theme.Outline, Theme.Outline), Color.White), new(Vector2.Zero, Vector2.One));
        pen.Shape(
            Slab(
                face.Shrink(Theme.Outline + 6, Theme.Outline + 2).TakeTop(3).On(face),
                Theme.Paper with
                {
                    A = IsDisabled ? 0.12f : 0.38f,
                },
                1.5f
            )
        );
        DrawContent(pen, face, line, IsDisabled ? fill : IconInk ?? (fill.IsDark ? ink : Theme.Paper));
        DrawKey(pen, Box.Area);
    }

    /// The key sits on the lower right corner of the button's area.
    public void DrawKey(UiPen pen, Rect area)
    {
        if (!ShowsKey)
            return;
        var face = Raise(area);
        KeyCap.Draw(pen, Action, new(face.Max.X - 4, face.Min.Y + 2), 30, growth: -1);
    }

    private void DrawContent(UiPen pen, Rect face, Color line, Color area)
    {
        var text = Say(Text);
        var size = IconSize;
        var gap = size > 0 && text.Length > 0 ? Gap : 0;
        var look = Fit(pen, text, Looks.Button.In(line) with { Size = TextSize }, RoomForText);
        var x = face.Center.X - (size + gap + pen.Measure(text, look)) / 2;
        if (size > 0)
            pen.Icon(Icon, new(x + size / 2, face.Center.Y), size, line, area, 1);
        Write(pen, text, new(x + size + gap, face.Center.Y), look, align: TextAlign.Left);
    }
}
