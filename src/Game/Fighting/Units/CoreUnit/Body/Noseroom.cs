namespace Korrin.Units.CoreUnit;

/// Keeps a flying body some distance from walls, because a unit that leans forward reaches far ahead of its capsule.
public static class Noseroom
{
    /// The distance to a wall as a share of the body's height.
    private const float Ahead = 0.65f;

    /// The scale of the tested capsule. It is smaller than the body, so that it does not touch surfaces beside it.
    private const float Slim = 0.9f;

    /// The upward part of a normal from which on it is a floor or a ceiling.
    private const float Level = 0.7f;

    /// Metres a second at which the body moves back from a wall after turning towards it.
    private const float Retreat = 4;
    private static readonly Layers Things = Ground.Solid | Layers.Of("EnvironmentDecor");

    /// Limits a velocity so that the body keeps its distance for the given seconds: from walls, lamps and trees, or from the given layers only.
    public static Vector3 KeepNoseFree(this IUnitBody body, Vector3 velocity, float seconds, Layers? layers = null)
    {
        var nose = body.Forward.Flat.Normalized;
        if (seconds <= 0 || !nose.HasLength)
            return velocity;
        var reach = body.Height * Ahead;
        var way = MathF.Max(0, Vector3.Dot(velocity, nose)) * seconds;
        var shape = Shape.Capsule(body.Radius * Slim, body.Height * Slim);
        if (
            !Physics.Sweep(shape, new(body.ColliderCenter, nose), reach + way, layers ?? Things, out var wall)
            || MathF.Abs(wall.Normal.Y) > Level
        )
            return velocity;
        var away = wall.Normal.Flat.Normalized;
        var room = (wall.Distance - reach) * -Vector3.Dot(nose, away);
        var least = MathF.Min(-room / seconds, Retreat);
        return velocity + away * MathF.Max(0, least - Vector3.Dot(velocity, away));
    }
}
