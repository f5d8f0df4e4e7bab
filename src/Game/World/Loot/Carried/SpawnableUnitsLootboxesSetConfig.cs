using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Korrin.World;

/// The units that carry containers, by scene.
public sealed class SpawnableUnitsLootboxesSetConfig : Asset
{
    /// Seconds between two checks of the player's distance.
    public float CheckUpdateDeltaTime { get; init; } = 2;
    public IReadOnlyList<SpawnableUnitsLootboxesSceneSetConfig> SpawnableUnitLootboxes { get; init; } = [];

    public bool TryGetConfigSet(SceneId sceneId, [NotNullWhen(true)] out SpawnableUnitsLootboxesSceneSetConfig? config) =>
        (config = SpawnableUnitLootboxes.FirstOrDefault(set => set.SceneId == sceneId)) is not null;
}

public sealed record SpawnableUnitsLootboxesSceneSetConfig
{
    public required SceneId SceneId { get; init; }
    public IReadOnlyList<SpawnableUnitsLootboxesConfig> SimpleUnitsLootboxes { get; init; } = [];

    /// Carriers who defend their containers.
    [JsonProperty("aiUnitsLootboxes")]
    public IReadOnlyList<SpawnableUnitsLootboxesConfig> AIUnitsLootboxes { get; init; } = [];
}

public sealed record SpawnableUnitsLootboxesConfig
{
    /// The carriers appear only while this condition holds.
    public IConditionConfig AvailableCondition { get; init; } = new TrueConditionConfig();
    public required UnitId UnitId { get; init; }

    /// The kind of container, which also decides in which list of the save opened ones are kept.
    public LootBoxType LootBoxType { get; init; } = LootBoxType.BeachBasket;
    public required SceneObject LootBox { get; init; }

    /// Whether a container that was opened in an earlier session is still there, open and without a carrier.
    public bool SpawnOnCollected { get; init; }

    /// Metres from the player beyond which carriers with AI are inactive.
    public float DisableDistance { get; init; } = 50;
    public IReadOnlyList<SpawnPointChestIdPair> SpawnPointsAndIds { get; init; } = [];
}

public sealed record SpawnPointChestIdPair(SpawnPointId SpawnPointId, int ChestId);
