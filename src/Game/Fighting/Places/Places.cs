using Art.City;

namespace Korrin.World;

/// The named places of the city, as positions.
public static class Places
{
    private static readonly Lazy<Dictionary<string, PositionConfig>> All = new(() => Spots.All.ToDictionary(spot => spot.Id, spot => new PositionConfig
    {
        Id = new(spot.Id), Position = spot.Position, Rotation = Quaternion.Angles(0, spot.Heading, 0),
    }));

    public static PositionConfig? Find(PositionId id) => id.ToString() is { } name ? All.Value.GetValueOrDefault(name) : null;
    public static PositionConfig? Nearest(Vector3 to, float atLeast) =>
        All.Value.Values.Where(place => Vector3.Distance(place.Position, to) >= atLeast).MinBy(place => Vector3.DistanceSquared(place.Position, to));
    public static PositionConfig Get(PositionId id) => Find(id) ?? throw new ConfigurationException($"The city has no place '{id}'.");
}
