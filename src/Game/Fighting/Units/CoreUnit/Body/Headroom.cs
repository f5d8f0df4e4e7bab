namespace Korrin.Units.CoreUnit;

/// Hats and raised arms reach above a body's capsule: it stays that far below a ceiling.
public static class Headroom
{
    /// Shares of the body's height.
    private const float Above = 0.5f;

    /// The downward part of a ceiling's normal; along what is steeper one slides.
    private const float Level = 0.9f;

    /// What is left of so many metres upwards.
    public static float LimitRise(this IUnitBody body, float rise)
    {
        var reach = body.Height * (0.5f + Above);
        return Physics.Cast(new(body.ColliderCenter, Vector3.Up), reach + rise, Ground.Solid, out var ceiling) && ceiling.Normal.Y < -Level
            ? MathF.Max(0, ceiling.Distance - reach)
            : rise;
    }
}
