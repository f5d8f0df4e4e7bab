using Art.City;

namespace Korrin.World;

/// The named places of the city, as positions.
public static class Places
{
    /// Metres from the middle of a hall below deck within which a point belongs to it.
    private const float LargestHall = 60;

    /// Metres above the ground from which the search for the surface of a hill starts.
    private const float AboveHill = 3;
    private static readonly Layers Ground = Layers.Of("stage");

    private static readonly Lazy<Dictionary<string, PositionConfig>> All = new(() =>
        Spots.All.ToDictionary(
            spot => spot.Id,
            spot => new PositionConfig
            {
                Id = new(spot.Id),
                Position = spot.Position,
                Rotation = Quaternion.Angles(0, spot.Heading, 0),
            }
        )
    );

    public static IEnumerable<string> Names => All.Value.Keys.Order();

    public static PositionConfig? Find(PositionId id) => id.ToString() is { } name ? All.Value.GetValueOrDefault(name) : null;

    /// All of them, the nearest first.
    public static IEnumerable<PositionConfig> Around(Vector3 point) =>
        All.Value.Values.OrderBy(place => Vector3.DistanceSquared(place.Position, point));

    /// Moves a point up to the surface of a hill. Units placed in a row or a circle would otherwise stand inside the slope.
    public static Vector3 OutOfHill(Vector3 point)
    {
        var top = MathF.Max(point.Y, HillAt(point)) + AboveHill;
        return Physics.Cast(new(point with { Y = top }, Vector3.Down), top - point.Y, Ground, out var ground) ? ground.Point : point;
    }

    /// The height of the bare ground in the Village and on Sand Island. Below deck there is none.
    private static float HillAt(Vector3 point) =>
        point.Y > BelowDeck.Floor / 2
            ? MathF.Max(Village.HeightAt(new(point.X, point.Z)), SandIsland.HeightAt(new(point.X, point.Z)))
            : float.MinValue;

    /// The name of the hall below deck that contains the point; null in the open.
    public static string? RoomAt(Vector3 point)
    {
        if (point.Y > BelowDeck.Floor / 2)
            return null;
        string? room = null;
        var nearest = LargestHall * LargestHall;
        foreach (var hall in BelowDeck.Spots)
        {
            var distance = Vector3.DistanceSquared(hall.Position, point);
            if (distance < nearest)
            {
                room = hall.Id;
                nearest = distance;
            }
        }
        return room;
    }

    public static PositionConfig Get(PositionId id) => Find(id) ?? throw new ConfigurationException($"The city has no place '{id}'.");
}
