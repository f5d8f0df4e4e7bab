using static Engine.Cameras.ViewSpace;

namespace Engine.Cameras;

/// Rises over all that is lower than the target and the camera, and still hides its legs: edges, slopes, roofs and counters.
internal sealed class LowRise(ViewSpace space)
{
    /// Metres that the camera keeps above a slope. Any nearer, the hill is a blur over half of the picture.
    private const float AboveSlope = 1.3f;

    /// Metres from the target down to its ankles, the least breadth of a counter that hides them, and the most that the camera rises over
    /// it.
    private const float Ankles = 1.25f;
    private const float CounterBreadth = 1;
    private const float MostRiseOverCounter = 1;

    /// The least width in metres of a low roof that counts as a terrace.
    private const float Terrace = 5;

    /// Metres between two heights that are tried.
    private const float RoofStep = 0.5f;

    public ViewRule Rule { get; } = new("up");

    public void Follow(Vector3 target, Vector3 eye, float delta) => Rule.Follow(FindRise(target, eye), RiseSeconds, delta);

    /// Metres that the camera has to rise to see its target over all that is lower than both.
    private float FindRise(Vector3 target, Vector3 eye)
    {
        ReadOnlySpan<(float Metres, string Over)> rises =
        [
            (RiseOverEdge(target, eye), "up over an edge"),
            (RiseOverSlopes(target, eye), "up over a slope"),
            (RiseOverRoof(target, eye), "up over a roof"),
            (RiseOverCounter(target, eye), "up over a counter"),
        ];
        var most = rises[0];
        foreach (var rise in rises)
            if (rise.Metres > most.Metres)
                most = rise;
        if (most.Metres > 0)
            Rule.Name = most.Over;
        return most.Metres;
    }

    /// Metres that the camera must rise to be above a quay, terrace or low roof at whose foot the target stands, and to see the target's
    /// knees over the edge.
    private float RiseOverEdge(Vector3 target, Vector3 eye)
    {
        var knees = target.Y - Knees;
        var way = (eye - target).Flat;
        if (
            (FindTopBefore(target) ?? FindTopBefore(target with { Y = knees }) ?? FindWallBefore(target with { Y = knees }) ?? FindTop(eye))
                is not { } top
            || !Current.Physics.Cast(new(target with { Y = top - Behind }, way), way.Length(), space.Obstacles, out var face)
        )
            return 0;
        var height = (top - knees) * way.Length() / MathF.Max(face.Distance, Behind);
        // A whole terrace would fill the picture from just above it, so the camera may rise farther there.
        var most = face.Collider!.Bounds.Size is { X: > Terrace, Z: > Terrace } && FindTop(eye) is not null ? MostRiseOverRoof : MostRise;
        // The camera always rises above the top, however far below it is: a quay is not drawn from inside.
        return MathF.Max(Math.Clamp(knees + height - eye.Y, 0, most), top + space.Radius - eye.Y);

        float? FindTop(Vector3 at)
        {
            var above = MathF.Max(at.Y, target.Y + LowTop);
            return
                Current.Physics.Cast(new(at with { Y = above }, Vector3.Down), above - knees, space.Obstacles, out var top)
                && top.Normal.Y >= Level
                && top.Point.Y <= target.Y + LowTop
                ? top.Point.Y
                : null;
        }

        // The camera may be beyond the roof and look through it.
        float? FindTopBefore(Vector3 point) =>
            Current.Physics.Cast(new(eye, point - eye), Vector3.Distance(eye, point), space.Obstacles, out var roof)
            && roof.Normal.Y >= Level
                ? FindTop(roof.Point)
                : null;

        // A quay may have a low wall along its edge, which is higher than the camera.
        float? FindWallBefore(Vector3 point) =>
            Current.Physics.Cast(new(eye, point - eye), Vector3.Distance(eye, point), space.Ground, out var wall) && wall.Normal.Y < Level
                ? FindTop(wall.Point + (point - eye).Flat.Normalized * Behind)
                : null;
    }

    /// Metres that the camera must rise to see the target's ankles over a long counter at which it stands, and which is too long to circle.
    private float RiseOverCounter(Vector3 target, Vector3 eye)
    {
        var ankles = target - Vector3.Up * Ankles;
        var way = eye - ankles;
        if (
            !Current.Physics.Cast(new(eye, -way), way.Length(), space.Houses, out var top)
            || top.Normal.Y < Level
            || top.Collider!.Bounds.Size is var size && (size.Flat.Length() < Terrace || MathF.Min(size.X, size.Z) < CounterBreadth)
            || !Current.Physics.Cast(new(ankles, way.Flat), way.Flat.Length(), space.Houses, out var face)
        )
            return 0;
        var height = (top.Point.Y - ankles.Y) * way.Flat.Length() / MathF.Max(face.Distance, Behind);
        return Math.Clamp(ankles.Y + height - eye.Y, 0, MostRiseOverCounter);
    }

    /// Also checks the ground ahead on both sides: a hill there fills the picture, and the camera may move there next.
    private float RiseOverSlopes(Vector3 target, Vector3 eye)
    {
        var ahead = (target - eye).Flat.Normalized * AboveSlope;
        var aside = ahead.Turned(90);
        return MathF.Max(
            RiseOverSlope(target, eye),
            MathF.Max(RiseOverSlope(target, eye + ahead + aside), RiseOverSlope(target, eye + ahead - aside))
        );
    }

    /// Metres that the camera must rise where the target's stairs go up behind it, or where a hill is below the camera.
    private float RiseOverSlope(Vector3 target, Vector3 eye)
    {
        var above = MathF.Max(eye.Y, target.Y) + MostRise;
        if (
            !Current.Physics.Cast(new(eye with { Y = above }, Vector3.Down), above - target.Y + Knees / 2, space.Ground, out var top)
            || top.Normal.Y is < Level or > Sloping
        )
            return 0;
        var belowTarget = target.Y - top.Point.Y + Vector3.Dot(top.Normal.Flat, target - top.Point) / top.Normal.Y;
        return belowTarget is > 0 and < Body || top.Point.Y < eye.Y + space.Radius
            ? Math.Clamp(top.Point.Y + AboveSlope - eye.Y, 0, MostRise)
            : 0;
    }

    /// Metres that the camera must rise to see the knees of a target on a steep roof: the roof may go up behind the target, or have a ridge
    /// between both. On level ground only the crest of a hill can hide the knees.
    private float RiseOverRoof(Vector3 target, Vector3 eye)
    {
        if (!Current.Physics.Cast(new(target, Vector3.Down), Body, space.Obstacles, out var floor) || floor.Normal.Y < Level)
            return 0;
        var isLevel = floor.Normal.Y > Sloping;
        var knees = target - Vector3.Up * Knees;
        for (var rise = 0f; rise <= MostRiseOverRoof; rise += RoofStep)
        {
            var way = eye + Vector3.Up * rise - knees;
            if (
                !Current.Physics.Cast(new(knees, way), way.Length(), isLevel ? space.Ground : space.Obstacles, out var between)
                || isLevel && between.Normal.Y < Level
            )
                return rise;
        }
        return 0;
    }
}
