namespace Art.Sounds;

/// The machine counts samples, people say milliseconds.
public static class Rate
{
    public const int PerSecond = 48_000;

    /// The number of samples after which moving values are looked up again.
    public const int Block = 16;

    public static int Samples(float milliseconds) => (int)(milliseconds * (PerSecond / 1000f));
}
