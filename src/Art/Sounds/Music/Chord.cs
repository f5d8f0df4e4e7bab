namespace Art.Sounds;

/// A chord by its name: `5` is the chord on the fifth step; in `1s` the third is raised to the fourth; `27` also has a seventh; `4/1` has
/// the first step as its bass.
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
