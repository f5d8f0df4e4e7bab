using R3;

namespace Korrin.UI;

/// A widget that the pen draws as a whole. It is drawn again when the hero's colour, the language or the window's size changes.
public abstract class DrawnWidget : UiGraphic
{
    protected static Color AccentInk => Accent.Ink.Value;

    protected override void OnEnabled()
    {
        WhileEnabled(Accent.Ink.Subscribe(_ => Redraw()));
        Texts.LanguageChanged += Redraw;
        Screen.Resized += Redraw;
    }

    protected override void OnDisabled()
    {
        Texts.LanguageChanged -= Redraw;
        Screen.Resized -= Redraw;
    }

    /// The text of a term; any other string is returned unchanged.
    protected static string Say(string termOrText) => Texts.Find(termOrText) ?? termOrText;

    protected static UiShape Slab(Rect area, Color color, float radius = Theme.Radius) =>
        new(area, color) { Slant = Theme.Slant, Radius = radius };

    protected static UiShape Edged(
        Rect area,
        Color color,
        Color? foot = null,
        float outline = Theme.Outline,
        float radius = Theme.Radius
    ) => Slab(area, color, radius) with { Foot = foot, Outline = outline, OutlineColor = Theme.Night };

    /// A blurred light around an area.
    protected static void Glow(UiPen pen, Rect area, Color ink, float width) =>
        pen.Shape(Slab(area.Shrink(-width), ink, width * 1.5f) with { Soft = width });

    /// Writes text around a middle. Text that is wider than allowed is made smaller, because translations are longer.
    protected static void Write(
        UiPen pen,
        string text,
        Vector2 middle,
        TextLook look,
        float widest = float.PositiveInfinity,
        TextAlign align = TextAlign.Center
    )
    {
        look = Fit(pen, text, look, widest);
        pen.Text(text, middle - new Vector2(0, look.Size * Looks.Drop), look, align);
    }

    protected static TextLook Fit(UiPen pen, string text, TextLook look, float widest)
    {
        var width = pen.Measure(text, look);
        return width <= widest ? look : look with { Size = look.Size * MathF.Max(0.55f, widest / width) };
    }
}
