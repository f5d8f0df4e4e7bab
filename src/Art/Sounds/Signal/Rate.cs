namespace Art.Sounds;

/// Converts between samples and milliseconds.
public static class Rate
{
    public const int PerSecond = 48_000;

    /// The number of samples after which changing values are read again.
    public const int Block = 16;

    public static int Samples(float milliseconds) => (int)(milliseconds * (PerSecond / 1000f));
}
