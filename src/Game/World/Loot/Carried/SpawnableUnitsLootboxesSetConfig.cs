using System.Diagnostics.CodeAnalysis;

namespace Korrin.World;

/// Who carries boxes about, by scene.
public sealed class SpawnableUnitsLootboxesSetConfig : Asset
{
    public IReadOnlyList<SpawnableUnitsLootboxesSceneSetConfig> SpawnableUnitLootboxes { get; init; } = [];

    public bool TryGetConfigSet(SceneId sceneId, [NotNullWhen(true)] out SpawnableUnitsLootboxesSceneSetConfig? config) =>
        (config = SpawnableUnitLootboxes.FirstOrDefault(set => set.SceneId == sceneId)) is not null;
}

public sealed record SpawnableUnitsLootboxesSceneSetConfig
{
    public required SceneId SceneId { get; init; }
    public IReadOnlyList<SpawnableUnitsLootboxesConfig> SimpleUnitsLootboxes { get; init; } = [];
}

public sealed record SpawnableUnitsLootboxesConfig
{
    public required UnitId UnitId { get; init; }
    /// Which list of the saved game remembers the opened ones.
    public LootBoxType LootBoxType { get; init; } = LootBoxType.BeachBasket;
    public required SceneObject LootBox { get; init; }
    public IReadOnlyList<SpawnPointChestIdPair> SpawnPointsAndIds { get; init; } = [];
}

public sealed record SpawnPointChestIdPair(SpawnPointId SpawnPointId, int ChestId);
