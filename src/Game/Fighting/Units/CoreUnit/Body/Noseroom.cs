namespace Korrin.Units.CoreUnit;

/// Whoever leans over a broom or into the wind reaches far ahead of the capsule: in flight a body stays that far before a wall.
public static class Noseroom
{
    /// Shares of the body's height, and of its size, so that nothing is touched where it already is.
    private const float Ahead = 0.65f;
    private const float Slim = 0.9f;

    /// The upward part of a normal from which on it is a floor or a ceiling.
    private const float Level = 0.7f;

    /// Metres a second at which it backs away from a wall that it has turned to.
    private const float Retreat = 4;
    private static readonly Layers Things = Ground.Solid | Layers.Of("EnvironmentDecor");

    /// What is left of a velocity for the next so many seconds.
    public static Vector3 KeepNoseFree(this IUnitBody body, Vector3 velocity, float seconds)
    {
        var nose = body.Forward.Flat.Normalized;
        if (seconds <= 0 || !nose.HasLength)
            return velocity;
        var reach = body.Height * Ahead;
        var way = MathF.Max(0, Vector3.Dot(velocity, nose)) * seconds;
        var shape = Shape.Capsule(body.Radius * Slim, body.Height * Slim);
        if (!Physics.Sweep(shape, new(body.ColliderCenter, nose), reach + way, Things, out var wall) || MathF.Abs(wall.Normal.Y) > Level)
            return velocity;
        var away = wall.Normal.Flat.Normalized;
        var room = (wall.Distance - reach) * -Vector3.Dot(nose, away);
        var least = MathF.Min(-room / seconds, Retreat);
        return velocity + away * MathF.Max(0, least - Vector3.Dot(velocity, away));
    }
}
