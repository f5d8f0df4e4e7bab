namespace Art.Cast;

/// How a figure arrives at a key pose.
public enum Pace
{
    /// Flows through without a stop.
    Flow,

    /// The figure is slow at both ends.
    Soft,

    /// Starts at full speed and settles: strikes, throws.
    Snap,

    /// Gathers speed: falls, wind-ups that let go.
    Rush,
}

public static class Paces
{
    public static float Apply(this Pace ease, float t) =>
        ease switch
        {
            Pace.Soft => t * t * (3 - 2 * t),
            Pace.Snap => 1 - MathF.Pow(1 - t, 3),
            Pace.Rush => t * t,
            _ => t,
        };
}
