using Art.City;

namespace Korrin.World;

/// A document with places of its own, which knows the named places of the city too.
public abstract class PositionsConfigAsset : Asset, IPositionSetProvider
{
    private static readonly Dictionary<string, PositionConfig> CityPlaces =
        Spots.All.ToDictionary(spot => spot.Id, spot => new PositionConfig { Name = spot.Id, Position = spot.Position, Angles = new(0, spot.Heading, 0) });

    public IReadOnlyList<PositionConfig> Points { get; init; } = [];

    public PositionsSetConfig GetAllPositions() => new() { Points = [.. Points] };

    public PositionConfig? GetPositionConfig(PositionId point) =>
        Points.FirstOrDefault(config => config.Id == point) ?? CityPlaces.GetValueOrDefault(point!);
}
