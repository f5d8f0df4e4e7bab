/*
 * Keeps one settings object per formation and turns a SpawnVariantType into the matching one, so
 * callers only deal with ISpawnScheme.
 */
namespace Korrin.Missions;

/// The settings of each formation.
public sealed class SpawnVariantsConfig : Asset
{
    public CircleSpawnScheme CircleSpawnScheme { get; init; } = new();
    public CrowdSpawnScheme CrowdSpawnScheme { get; init; } = new();
    public LineSpawnScheme LineSpawnScheme { get; init; } = new();
    public SingleUnitSpawnScheme SingleUnitSpawnScheme { get; init; } = new();
    public WedgeSpawnScheme WedgeSpawnScheme { get; init; } = new();

    /// <summary>
    /// Single has no arm of its own: it and unlisted values put all units on the point.
    /// </summary>
    public ISpawnScheme GetSpawnScheme(SpawnVariantType type) =>
        type switch
        {
            SpawnVariantType.Circle => CircleSpawnScheme,
            SpawnVariantType.Crowd => CrowdSpawnScheme,
            SpawnVariantType.Line => LineSpawnScheme,
            SpawnVariantType.Wedge => WedgeSpawnScheme,
            _ => SingleUnitSpawnScheme,
        };
}
