using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Korrin.World;

/// Who carries boxes about, by scene.
public sealed class SpawnableUnitsLootboxesSetConfig : Asset
{
    /// Seconds between two looks at how far away the player is.
    public float CheckUpdateDeltaTime { get; init; } = 2;
    public IReadOnlyList<SpawnableUnitsLootboxesSceneSetConfig> SpawnableUnitLootboxes { get; init; } = [];

    public bool TryGetConfigSet(SceneId sceneId, [NotNullWhen(true)] out SpawnableUnitsLootboxesSceneSetConfig? config) =>
        (config = SpawnableUnitLootboxes.FirstOrDefault(set => set.SceneId == sceneId)) is not null;
}

public sealed record SpawnableUnitsLootboxesSceneSetConfig
{
    public required SceneId SceneId { get; init; }
    public IReadOnlyList<SpawnableUnitsLootboxesConfig> SimpleUnitsLootboxes { get; init; } = [];

    /// Carriers who defend what they carry.
    [JsonProperty("aiUnitsLootboxes")]
    public IReadOnlyList<SpawnableUnitsLootboxesConfig> AIUnitsLootboxes { get; init; } = [];
}

public sealed record SpawnableUnitsLootboxesConfig
{
    /// Carriers come only while this holds.
    public IConditionConfig AvailableCondition { get; init; } = new TrueConditionConfig();
    public required UnitId UnitId { get; init; }

    /// The list of the saved game that remembers the opened ones.
    public LootBoxType LootBoxType { get; init; } = LootBoxType.BeachBasket;
    public required SceneObject LootBox { get; init; }

    /// Whether a box that was opened another time still lies there, open and without its carrier.
    public bool SpawnOnCollected { get; init; }

    /// Metres from the player beyond which those who defend it rest.
    public float DisableDistance { get; init; } = 50;
    public IReadOnlyList<SpawnPointChestIdPair> SpawnPointsAndIds { get; init; } = [];
}

public sealed record SpawnPointChestIdPair(SpawnPointId SpawnPointId, int ChestId);
