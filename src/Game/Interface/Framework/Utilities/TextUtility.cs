/*
 * Writes colors and numbers as rich text, so the label that shows the result must read markup
 * tags.
 */
using System.Globalization;

namespace Korrin.UI;

public static class TextUtility
{
    /// <summary>
    /// The separator is a space in small type: 1234567 becomes 1, 234 and 567 with such a space
    /// between them.
    /// </summary>
    private static readonly NumberFormatInfo Groups = new()
    {
        NumberGroupSeparator = "<size=40%> </size>",
        NumberGroupSizes = [3],
        NegativeSign = "-",
    };

    public static string SetColor(this string str, Color clr) => $"<color=#{Part(clr.R)}{Part(clr.G)}{Part(clr.B)}>{str}</color>";

    /// Writes a number with a narrow space between groups of three digits.
    public static string ToSeparatedNumberGroupText(this int value) => value.ToString("N0", Groups);

    /// <summary>
    /// Two digits each keep the color code at six: 0.5 gives 127.5, rounded to 128, written as 80.
    /// Shares outside 0 to 1 are clamped first.
    /// </summary>
    private static string Part(float share) => ((int)MathF.Round(share.Clamped01 * 255)).ToString("X2", CultureInfo.InvariantCulture);
}
