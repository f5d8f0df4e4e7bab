namespace Art.City;

/// A named place in the city, with the function that builds it.
public sealed record Spot(string Id, District District, Frame Ground, Action<Site, Frame>? Build = null)
{
    /// The place where a character stands, in the ground's frame.
    public Vector3 Stand { get; init; }

    /// Degrees between the direction of that character and the ground's z.
    public float Turn { get; init; }

    /// Metres around the ground's origin that are kept free of other houses and trees.
    public float Room { get; init; } = 12;
    public Pocket? Pocket { get; init; }

    /// The height of the ground where it isn't flat.
    public Func<Vector2, float>? Hill { get; init; }

    public Vector3 Position => Ground.Point(Stand) is var p && Hill != null ? p with { Y = Hill(new(p.X, p.Z)) } : p;

    /// The heading in degrees, clockwise from north.
    public float Heading => (MathF.Atan2(Ground.Z.X, Ground.Z.Z) * 180 / MathF.PI + Turn + 720) % 360;

    public bool Covers(Vector2 p) => Vector2.DistanceSquared(p, new(Ground.Origin.X, Ground.Origin.Z)) < Room * Room;
}
