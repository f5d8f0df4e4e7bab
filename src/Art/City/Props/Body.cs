namespace Art.City;

/// What makes a thing solid: a box that stands on its origin, or a round post.
public sealed record Body(Matter Matter, Vector3 Size)
{
    public bool IsRound { get; init; }

    /// Metres above the thing's origin.
    public float Lift { get; init; }

    public static Body Post(float radius, float height) => new(Matter.Fitting, new(radius * 2, height, radius * 2)) { IsRound = true };

    public static Body Block(float width, float height, float depth) => new(Matter.Fitting, new(width, height, depth));

    public Solid At(Vector3 at, float yaw, float size) =>
        new(
            Matter,
            IsRound ? ShapeKind.Capsule : ShapeKind.Box,
            at + new Vector3(0, (Lift + Size.Y / 2) * size, 0),
            Solid.Turned(yaw),
            Size * size
        );
}
