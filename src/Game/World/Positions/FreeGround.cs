namespace Korrin.World;

/// Finds places where a person can stand.
internal static class FreeGround
{
    /// Metres from the ground to the hips, which must not be inside a table, and the room around them.
    private const float Hips = 0.8f;
    private const float Waist = 0.3f;

    /// Degrees from the best direction, in the order in which they are tried.
    public static readonly float[] Turns = [0, 40, -40, 80, -80, 120, -120, 160, -160, 180];

    private static readonly Layers Bulky = Ground.Solid | Layers.Of("EnvironmentDecor");
    private static readonly Collider[] InTheWay = new Collider[1];

    /// A free place at this distance, with nothing between: in this direction if possible, otherwise as near to it as possible. `suits` can
    /// demand more room than a person needs.
    public static bool TryFind(Vector3 from, Vector3 way, float distance, out Vector3 free, Predicate<Vector3>? suits = null)
    {
        foreach (var turn in Turns)
            if (TryStep(from, way.Normalized.Turned(turn) * distance, out free) && suits?.Invoke(free) != false)
                return true;
        free = default;
        return false;
    }

    /// Whether a person can stand at this offset, with nothing between.
    public static bool TryStep(Vector3 from, Vector3 way, out Vector3 free) =>
        TryStand(from + way, out free)
        && IsFree(free)
        && !Physics.Cast(new(from + Vector3.Up, (free - from).Flat), way.Length(), Ground.Solid, out _);

    /// Whether a person at this place would not stand inside a table.
    public static bool IsFree(Vector3 at) =>
        Physics.Overlap(Shape.Sphere(Waist), new(at + Vector3.Up * Hips, Quaternion.Identity), Bulky, InTheWay) == 0;

    /// A free place to stand, also on roofs without navigation data.
    private static bool TryStand(Vector3 at, out Vector3 free)
    {
        if (Navigation.TryFindPoint(at, 0.4f, Areas.All, out free))
            return true;
        var isThere = Ground.TryFind(at, 1, 1, out var hit);
        free = hit.Point;
        return isThere;
    }
}
