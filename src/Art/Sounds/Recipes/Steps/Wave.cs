namespace Art.Sounds;

/// The shape of a tone: the value after so many oscillations, where one sample is `step` of an oscillation.
public interface IWave
{
    static abstract float At(float turns, float step);
}

public readonly struct SineWave : IWave
{
    public static float At(float turns, float step) => Sine.At(turns);
}

public readonly struct TriangleWave : IWave
{
    public static float At(float turns, float step) => 1 - 4 * MathF.Abs(turns - 0.5f);
}

public readonly struct SawWave : IWave
{
    public static float At(float turns, float step) => 2 * turns - 1 - Corner(turns, step);

    /// Smooths a jump over two samples, so that it causes no false tones (aliasing).
    public static float Corner(float turns, float step)
    {
        if (turns < step)
        {
            var past = turns / step;
            return past + past - past * past - 1;
        }

        if (turns > 1 - step)
        {
            var ahead = (turns - 1) / step;
            return ahead * ahead + ahead + ahead + 1;
        }

        return 0;
    }
}

public readonly struct SquareWave : IWave
{
    public static float At(float turns, float step) =>
        turns < 0.5f
            ? 1 + SawWave.Corner(turns, step) - SawWave.Corner(turns + 0.5f, step)
            : -1 + SawWave.Corner(turns, step) - SawWave.Corner(turns - 0.5f, step);
}
