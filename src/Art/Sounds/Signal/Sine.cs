namespace Art.Sounds;

/// The sine of a number of turns, from a table.
public static class Sine
{
    private const int Steps = 4096;
    private static readonly float[] Table = [.. Enumerable.Range(0, Steps + 2).Select(i => MathF.Sin(MathF.Tau * i / Steps))];

    public static float At(float turns)
    {
        var place = (turns - MathF.Floor(turns)) * Steps;
        var step = (int)place;
        return Table[step] + (Table[step + 1] - Table[step]) * (place - step);
    }
}
