namespace Korrin.Scenarios;

/// A developer has asked for something by a name that does not exist. The message tells the known names, or of many the nearest.
public sealed class UnknownNameException(string kind, string name, IEnumerable<string> known)
    : ArgumentException($"There is no {kind} '{name}'.{Hint(name, [.. known])}")
{
    private const int MostNames = 16;
    private const int Nearest = 5;

    private static string Hint(string name, string[] known) =>
        known.Length switch
        {
            0 => "",
            <= MostNames => $" There are {string.Join(", ", known)}.",
            _ => $" The nearest names are {string.Join(", ", NearestTo(name, known))}.",
        };

    private static IEnumerable<string> NearestTo(string name, string[] known) =>
        known
            .OrderByDescending(other => other.Contains(name, StringComparison.OrdinalIgnoreCase))
            .ThenBy(other => Distance(name.ToUpperInvariant(), other.ToUpperInvariant()))
            .Take(Nearest);

    /// How many letters must be added, removed or replaced to make one word of the other.
    private static int Distance(string from, string to)
    {
        int[] row = [.. Enumerable.Range(0, to.Length + 1)];
        for (var i = 1; i <= from.Length; i++)
        {
            var above = row[0];
            row[0] = i;
            for (var j = 1; j <= to.Length; j++)
                (above, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, above + (from[i - 1] == to[j - 1] ? 0 : 1)));
        }
        return row[^1];
    }
}
