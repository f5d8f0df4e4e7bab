namespace Art.Sounds;

/// The machine counts samples, people say milliseconds.
public static class Rate
{
    public const int PerSecond = 48_000;

    /// Moving values are looked up once in so many samples.
    public const int Block = 16;

    public static int Samples(float milliseconds) => (int)(milliseconds * (PerSecond / 1000f));
}
