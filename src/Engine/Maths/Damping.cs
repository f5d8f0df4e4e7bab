namespace Engine.Maths;

/// The shares of a critically damped spring, for numbers and vectors alike.
internal static class Damping
{
    private const float ShortestTime = 0.0001f;

    /// How hard it pulls, and what is left of the distance after the step. The polynomial stands in for the exponential.
    public static (float Pull, float Decay) Of(float time, float delta)
    {
        var pull = 2 / MathF.Max(ShortestTime, time);
        var x = pull * delta;
        return (pull, 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x));
    }
}
