namespace Art.Cast;

/// How a figure arrives at a key pose.
public enum Pace
{
    /// Moves through the pose without a stop.
    Flow,

    /// Slow at the start and at the end.
    Soft,

    /// Starts at full speed and slows down: strikes, throws.
    Snap,

    /// Speeds up: falls, swings after a wind-up.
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
