using System.Globalization;

namespace Engine.Animation;

/// One condition of a transition, read from its text.
internal readonly record struct Condition(int Parameter, Comparison Comparison, float Value)
{
    private static readonly (string Sign, Comparison Comparison)[] Signs =
    [
        (">=", Comparison.AtLeast),
        ("<=", Comparison.AtMost),
        ("!=", Comparison.Unequal),
        (">", Comparison.Above),
        ("<", Comparison.Below),
        ("=", Comparison.Equal),
    ];

    public static Condition Read(string text, Func<string, int> parameter)
    {
        foreach (var (sign, comparison) in Signs)
        {
            var at = text.IndexOf(sign, StringComparison.Ordinal);
            if (at < 0)
                continue;
            if (!float.TryParse(text.AsSpan(at + sign.Length), CultureInfo.InvariantCulture, out var value))
                throw new FormatException($"'{text}' is no condition: a number should stand behind {sign}.");
            return new(parameter(text[..at].Trim()), comparison, value);
        }
        return text.StartsWith('!')
            ? new(parameter(text[1..].Trim()), Comparison.Unset, 0)
            : new(parameter(text.Trim()), Comparison.Set, 0);
    }

    /// Whether the condition holds. A trigger that waits counts as set.
    public bool Holds(float value, bool isFired) =>
        Comparison switch
        {
            Comparison.Set => value != 0 || isFired,
            Comparison.Unset => value == 0 && !isFired,
            Comparison.Equal => value == Value,
            Comparison.Unequal => value != Value,
            Comparison.Above => value > Value,
            Comparison.Below => value < Value,
            Comparison.AtLeast => value >= Value,
            _ => value <= Value,
        };
}

internal enum Comparison
{
    Set,
    Unset,
    Equal,
    Unequal,
    Above,
    Below,
    AtLeast,
    AtMost,
}
