namespace Art.Sounds;

/// A chord by its name: `5` is the one on the fifth step; `1s` leans: its third is
/// lifted to the fourth; `27` has a seventh too; `4/1` stands on the first step.
public sealed record Chord(string Name, int Root, int[] Degrees, int Bass)
{
    public static Chord Read(string text)
    {
        var halves = text.Split('/');
        var root = halves[0][0] - '0';
        int[]? degrees = halves[0][1..] switch
        {
            _ when root is < 1 or > 7 => null,
            "" => [root, root + 2, root + 4],
            "s" => [root, root + 3, root + 4],
            "7" => [root, root + 2, root + 4, root + 6],
            _ => null,
        };
        return new Chord(
            text,
            root,
            degrees ?? throw new FormatException($"'{text}' is no chord."),
            halves.Length > 1 ? halves[1][0] - '0' : root
        );
    }

    /// The chord's notes within an octave, counted from C.
    public int[] Classes(int[] steps) => [.. Degrees.Select(degree => Mode.Key(steps, degree, 0) % 12)];
}
