namespace Korrin.World;

/// A named spot in the world, and which way somebody looks there.
public sealed record PositionConfig
{
    public PositionId Id { get; init; } = new("null");

    /// A place of the city that position and rotation are measured from; none measures from the world's middle.
    public string? Near { get; init; }
    public Vector3 Position { get; init; }
    public Quaternion Rotation { get; init; } = Quaternion.Identity;

    /// The same measured from the world's middle.
    public PositionConfig InWorld()
    {
        if (Near is null)
            return this;
        var place = Places.Get(new(Near));
        return new()
        {
            Id = Id,
            Position = place.Position + place.Rotation * Position,
            Rotation = place.Rotation * Rotation,
        };
    }
}
