using System.Globalization;

namespace DefaultUtils;

/// Writes large numbers short: 1550 as 1.6K.
public static class IntFormatUtil
{
    private const string Suffixes = "KMBT";

    public static string ToShortString(int n)
    {
        var size = Math.Abs((double)n);
        if (size < 1000)
            return n.ToString(CultureInfo.InvariantCulture);

        var suffix = -1;
        do
        {
            size /= 1000;
            suffix++;
        }
        // A number that would be rounded up to 1000.0 takes the next suffix.
        while (size >= 999.95 && suffix < Suffixes.Length - 1);
        size = Math.Round(size, 1, MidpointRounding.AwayFromZero);
        return string.Create(CultureInfo.InvariantCulture, $"{(n < 0 ? "-" : "")}{size:0.0}{Suffixes[suffix]}");
    }
}
