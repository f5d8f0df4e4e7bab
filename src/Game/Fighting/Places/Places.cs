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
    public static PositionConfig Get(PositionId id) => Find(id) ?? throw new ConfigurationException($"The city has no place '{id}'.");
}
