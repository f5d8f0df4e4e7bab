namespace Korrin.World;

/// A named position in the world, with a direction to look in.
public sealed record PositionConfig
{
    public PositionId Id { get; init; } = new("null");

    /// The place in the city that position and rotation are relative to; null for the world's origin.
    public string? Near { get; init; }
    public Vector3 Position { get; init; }
    public Quaternion Rotation { get; init; } = Quaternion.Identity;

    /// The same position relative to the world's origin.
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
