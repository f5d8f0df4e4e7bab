namespace Engine.Maths;

/// The factors of a critically damped spring, for numbers and vectors alike.
internal static class Damping
{
    private const float ShortestTime = 0.0001f;

    /// The strength of the spring, and the share of the distance that is left after the step. The polynomial approximates the exponential.
    public static (float Pull, float Decay) Of(float time, float delta)
    {
        var pull = 2 / MathF.Max(ShortestTime, time);
        var x = pull * delta;
        return (pull, 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x));
    }
}
