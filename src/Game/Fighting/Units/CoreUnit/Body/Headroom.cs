namespace Korrin.Units.CoreUnit;

/// Keeps a body some distance below ceilings, because hats and raised arms reach above its capsule.
public static class Headroom
{
    /// The distance to a ceiling as a share of the body's height.
    private const float Above = 0.5f;

    /// The least downward part of a ceiling's normal. Bodies slide along steeper surfaces.
    private const float Level = 0.9f;

    /// Limits an upward movement in metres to the free space below the ceiling.
    public static float LimitRise(this IUnitBody body, float rise)
    {
        var reach = body.Height * (0.5f + Above);
        return Physics.Cast(new(body.ColliderCenter, Vector3.Up), reach + rise, Ground.Solid, out var ceiling) && ceiling.Normal.Y < -Level
            ? MathF.Max(0, ceiling.Distance - reach)
            : rise;
    }
}
