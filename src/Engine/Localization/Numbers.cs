using System.Globalization;

namespace Engine.Localization;

/// Writes numbers, and chooses the form of a word for a number, by the rules of a language.
internal static class Numbers
{
    private const string NoBreak = "\u00A0";

    private static readonly NumberFormatInfo Comma = new() { NumberGroupSeparator = ",", NumberDecimalSeparator = "." };
    private static readonly NumberFormatInfo Point = new() { NumberGroupSeparator = ".", NumberDecimalSeparator = "," };
    private static readonly NumberFormatInfo Space = new() { NumberGroupSeparator = NoBreak, NumberDecimalSeparator = "," };

    public static string Write(double value, int decimals, string language) => value.ToString($"N{decimals}", FormatOf(language));

    /// The form of a word for a number: two in English (one and more), three in Russian: монета, монеты, монет. If a form is missing, the
    /// last one is used.
    public static string Choose(string[] forms, string number, string language)
    {
        var isNumber = double.TryParse(number, NumberStyles.Number, FormatOf(language), out var value);
        return forms[Math.Min(isNumber ? Form(Math.Abs(value), language) : forms.Length - 1, forms.Length - 1)];
    }

    private static int Form(double value, string language) =>
        language switch
        {
            "id" => 0,
            "fr" or "pt" => value < 2 ? 0 : 1,
            "ru" => Russian(value),
            _ => value == 1 ? 0 : 1,
        };

    private static int Russian(double value)
    {
        if (value != Math.Floor(value))
            return 1;
        var ones = value % 10;
        var hundreds = value % 100;
        if (ones == 1 && hundreds != 11)
            return 0;
        return ones is >= 2 and <= 4 && hundreds is not (>= 12 and <= 14) ? 1 : 2;
    }

    private static NumberFormatInfo FormatOf(string language) =>
        language switch
        {
            "fr" or "ru" => Space,
            "id" or "pt" or "es" => Point,
            _ => Comma,
        };
}
