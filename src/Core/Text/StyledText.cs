namespace DefaultUtils;

/// Wraps text in the marks that labels know.
public static class StyledText
{
    /// The text in a colour, whose opacity is left out.
    public static string SetColor(this string str, Color clr) => $"<color=#{Byte(clr.R):X2}{Byte(clr.G):X2}{Byte(clr.B):X2}>{str}</color>";

    public static string SetSize(this string str, int size) => $"<size={size}>{str}</size>";

    public static string Italic(this string str) => $"<i>{str}</i>";

    public static string Bold(this string str) => $"<b>{str}</b>";

    private static int Byte(float part) => (int)MathF.Round(part.Clamped01 * 255);
}
