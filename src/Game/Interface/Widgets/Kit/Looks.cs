namespace Korrin.UI;

/// Text styles, by the text's role in a window. The documents are in assets/UI/Looks.
public static class Looks
{
    public static TextLook Note => field ??= Load("Note");
    public static TextLook Caption => field ??= Load("Caption");
    public static TextLook Body => field ??= Load("Body");
    public static TextLook Strong => field ??= Load("Strong");
    public static TextLook Button => field ??= Load("Button");
    public static TextLook Heading => field ??= Load("Heading");

    /// The distance from the middle of a line to its baseline, in font sizes.
    public const float Drop = 0.33f;

    public static TextLook In(this TextLook look, Color ink) => look with { Color = ink };

    /// This style with an outline, which makes text readable over any picture.
    public static TextLook OverWorld(this TextLook look, float outline = 3) => look with { Outline = outline, OutlineColor = Theme.Night };

    private static TextLook Load(string name) => Assets.Load<TextLook>($"UI/Looks/{name}");
}
