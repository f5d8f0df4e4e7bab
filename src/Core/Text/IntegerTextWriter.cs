using System.Globalization;
using System.Numerics;

namespace DefaultUtils;

/// Shows numbers without making strings, for those that change every frame.
public static class IntegerTextWriter
{
    private const int UsualLength = 64;
    private const string AllDigits = "0.###############";

    public static void SetText<T>(this Label text, T number, string? prefix = null, string? postfix = null)
        where T : struct, IBinaryInteger<T>
    {
        Span<char> buffer = stackalloc char[UsualLength];
        if (buffer.TryWrite(CultureInfo.InvariantCulture, $"{prefix}{number}{postfix}", out var length))
            text.SetText(buffer[..length]);
        else
            text.Text = $"{prefix}{number}{postfix}";
    }

    /// Shows a number with so many digits after the point: the rest is cut, not rounded, and zeros at the end are left out.
    public static void SetText(this Label text, double number, int precision, string? prefix = null, string? postfix = null)
    {
        var scale = Math.Pow(10, Math.Max(precision, 0));
        // Adding zero takes the sign off a zero.
        var cut = Math.Truncate(number * scale) / scale + 0.0;
        Span<char> buffer = stackalloc char[UsualLength];
        if (buffer.TryWrite(CultureInfo.InvariantCulture, $"{prefix}{cut:0.###############}{postfix}", out var length))
            text.SetText(buffer[..length]);
        else
            text.Text = prefix + cut.ToString(AllDigits, CultureInfo.InvariantCulture) + postfix;
    }
}
