using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine.Assets.Documents;

/// Reads numbers, texts, booleans, enums and times. A FormatException says what was expected.
internal static class SimpleValues
{
    public static bool Has(Type type) =>
        type.IsPrimitive
        || type.IsEnum
        || type == typeof(string)
        || type == typeof(object)
        || type == typeof(decimal)
        || type == typeof(TimeSpan)
        || type == typeof(DateTime)
        || type == typeof(Guid);

    public static object Read(JToken token, Type type)
    {
        if (type.IsEnum)
            return ReadEnum(token, type);
        if (type == typeof(bool))
            return token.Type == JTokenType.Boolean ? (bool)token : throw Wrong(token, "is neither true nor false");
        if (type == typeof(object))
            return (token as JValue)?.Value ?? throw Wrong(token, "is no single value");
        if (token.Type is JTokenType.Integer or JTokenType.Float)
            return ReadNumber((JValue)token, type);

        var text = token.Type == JTokenType.String ? (string)token! : throw Wrong(token, $"is no {type.Name}");
        if (type == typeof(string))
            return text;
        if (type == typeof(TimeSpan))
            return TimeSpan.Parse(text, CultureInfo.InvariantCulture);
        if (type == typeof(DateTime))
            return DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);
        if (type == typeof(Guid))
            return Guid.Parse(text);
        throw Wrong(token, "is no number");
    }

    /// Reads a number. For a TimeSpan it counts seconds.
    private static object ReadNumber(JValue token, Type type)
    {
        if (type == typeof(TimeSpan))
            return TimeSpan.FromSeconds((double)token);
        if (type == typeof(string) || type == typeof(DateTime) || type == typeof(Guid))
            throw Wrong(token, "must stand in quotes");
        if (token.Type == JTokenType.Float && !(type == typeof(float) || type == typeof(double) || type == typeof(decimal)))
            throw Wrong(token, "is no whole number");
        return Convert.ChangeType(token.Value!, type, CultureInfo.InvariantCulture);
    }

    /// Reads names of an enum; a list of them is a set of flags.
    private static object ReadEnum(JToken token, Type type)
    {
        var name =
            token is JArray flags ? string.Join(',', flags.Select(flag => (string?)flag))
            : token.Type == JTokenType.String ? (string)token!
            : "";
        if (name.Length > 0 && char.IsLetter(name[0]) && Enum.TryParse(type, name, ignoreCase: true, out var value))
            return value;
        throw Wrong(token, $"is no {type.Name}. There are: {string.Join(", ", Enum.GetNames(type))}");
    }

    private static FormatException Wrong(JToken token, string reason) => new($"{token.ToString(Formatting.None)} {reason}.");
}
