namespace Engine.Rendering;

/// A solid, upright body over a convex outline, whose corners run clockwise on a map with north up. Things behind it are hidden and need
/// not be drawn.
public sealed record SceneryCover(Vector2[] Corners, float Low, float High)
{
    /// The most metres by which a cornice protrudes.
    public const float Ledge = 0.8f;

    /// Metres between a wall and the middle of a thing on it, and of a thing that hangs over the street. A thing hangs if it is `Hanging`
    /// metres above the hero's middle, or `OverStreet` metres above the foot of the house, however high he leaps.
    private const float OnWall = 0.45f;
    private const float Jutting = 1.6f;
    private const float Hanging = 1.1f;
    private const float OverStreet = 3;

    /// The most metres between the walls of two adjoining houses.
    private const float Joint = 0.1f;

    /// How much lower the top is with each metre from the first corner, which is the highest. For stairs, which are not drawn from inside
    /// either.
    public Vector2 Fall { get; init; }

    public bool IsSlope => Fall != Vector2.Zero;

    /// Storeys that jut out over the outline, each farther than the one below.
    public SceneryStoreys Storeys { get; init; }

    /// Whether a thing is fixed to the house, judged by its box. Always false while the hero stands on the roof.
    public bool Wears(in Bounds thing, Vector3 hero) =>
        thing.Max.Y > Low
        && (thing.Min.Y < High + OnWall || Storeys.Jut > 0) // jutting storeys carry a steep roof, which belongs to the house at any height
        && Outside(thing.Center) < Storeys.JutAt(MathF.Min(thing.Min.Y + Ledge, High)) + (Hangs(thing, hero) ? Jutting : OnWall)
        && Outside(hero) > 0;

    private bool Hangs(in Bounds thing, Vector3 hero) =>
        thing.Min.Y > MathF.Min(hero.Y + Hanging, Storeys.Jut > 0 ? High - Ledge : Low + OverStreet);

    /// Whether a point is inside the body or a storey that juts out.
    public bool Holds(Vector3 point) =>
        point.Y > Low
        && point.Y < High + Vector2.Dot(Fall, Corners[0] - new Vector2(point.X, point.Z))
        && Outside(point) < Storeys.JutAt(point.Y);

    /// Whether another body adjoins it wall to wall.
    public bool Adjoins(SceneryCover other)
    {
        var shared = 0;
        foreach (var corner in other.Corners)
            if (MathF.Abs(Outside(new(corner.X, 0, corner.Y))) < Joint)
                shared++;
        return shared > 1;
    }

    /// Metres from the outline to a point, seen from above; negative inside.
    public float Outside(Vector3 point)
    {
        var most = float.MinValue;
        for (var i = 0; i < Corners.Length; i++)
        {
            var way = Corners[(i + 1) % Corners.Length] - Corners[i];
            if (way.LengthSquared() >= 1e-4f)
                most = MathF.Max(most, (way.X * (point.Z - Corners[i].Y) - way.Y * (point.X - Corners[i].X)) / way.Length());
        }
        return most;
    }
}
