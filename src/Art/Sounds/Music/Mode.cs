namespace Art.Sounds;

/// The seven steps of the scale, counted from D. By night the third is lowered, in a storm the sixth as well.
public static class Mode
{
    public const int Home = 2;

    private static readonly Dictionary<string, int[]> Steps = new()
    {
        ["day"] = [0, 2, 4, 5, 7, 9, 10],
        ["night"] = [0, 2, 3, 5, 7, 9, 10],
        ["storm"] = [0, 2, 3, 5, 7, 8, 10],
    };

    public static int[] Named(string name) =>
        Steps.TryGetValue(name, out var steps) ? steps : throw new FormatException($"There is no mode '{name}'.");

    /// The key of a scale degree. Degree 1 is D of that octave. Degrees below 1 and above 7 are in other octaves.
    public static int Key(int[] steps, int degree, int octave)
    {
        var step = degree - 1;
        var turns = (int)MathF.Floor(step / 7f);
        return 12 * (octave + 1 + turns) + Home + steps[step - 7 * turns];
    }
}
