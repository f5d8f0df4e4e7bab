namespace Art.City;

/// The solid body of a thing: a box on its origin, a round post, or the convex hull of some points.
public sealed record Body(Matter Matter, Vector3 Size)
{
    public bool IsRound { get; init; }

    /// The body's foot, relative to the thing's origin, in metres.
    public Vector3 Foot { get; init; }
    public Vector3[] Corners { get; init; } = [];

    public static Body Post(float radius, float height) => new(Matter.Fitting, new(radius * 2, height, radius * 2)) { IsRound = true };

    public static Body Block(float width, float height, float depth) => new(Matter.Fitting, new(width, height, depth));

    /// A solid of revolution from a profile of (radius, height).
    public static Body Round(params Vector2[] profile)
    {
        var width = profile.Max(ring => ring.X) * 2;
        return new(Matter.Fitting, new(width, profile.Max(ring => ring.Y), width)) { Corners = Solid.Rings(profile) };
    }

    /// The convex hull of some points and their mirror images on the left.
    public static Body Hull(params ReadOnlySpan<Vector3> right)
    {
        var low = right[0];
        var high = right[0];
        foreach (var point in right)
            (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        var foot = new Vector3(0, low.Y, (low.Z + high.Z) / 2);
        var corners = new Vector3[right.Length * 2];
        for (var i = 0; i < right.Length; i++)
        {
            corners[i * 2] = right[i] - foot;
            corners[i * 2 + 1] = corners[i * 2] with { X = -right[i].X };
        }
        return new(Matter.Fitting, (high - low) with { X = high.X * 2 }) { Foot = foot, Corners = corners };
    }

    public Solid At(Vector3 at, float yaw, float size) =>
        Corners.Length > 0
            ? Solid.Hull(Matter, Frame.At(at, yaw).Scale(size).Move(Foot.X, Foot.Y, Foot.Z), Corners)
            : new(
                Matter,
                IsRound ? ShapeKind.Capsule : ShapeKind.Box,
                Frame.At(at, yaw).Scale(size).Point(Foot + new Vector3(0, Size.Y / 2, 0)),
                Solid.Turned(yaw),
                Size * size
            );
}
