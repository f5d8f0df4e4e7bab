namespace Korrin.Missions;

public interface ICampMissionDatabase
{
    IReadOnlyList<CampMissionSceneSet> Get(SceneId scene);
    CampMissionSceneSet? Get(CampSetId campSetId);
}

/// The camps of all gangs.
public sealed class CampMissionDatabase : Asset, ICampMissionDatabase
{
    public IReadOnlyList<CampMissionSceneSet> Camps { get; init; } = [];

    public IReadOnlyList<CampMissionSceneSet> Get(SceneId scene) => [.. Camps.Where(set => set.Scene == scene)];

    public CampMissionSceneSet? Get(CampSetId campSetId) => Camps.FirstOrDefault(set => set.CampSetId == campSetId);
}

/// What one gang has put up in a scene.
public sealed record CampMissionSceneSet
{
    public required CampSetId CampSetId { get; init; }
    public required SceneId Scene { get; init; }
    public IReadOnlyList<CampMissionDatabaseEntity> DatabaseEntities { get; init; } = [];

    /// The condition for the camps to be there: they stand only while it passes.
    public IConditionConfig UnlockCondition { get; init; } = new TrueConditionConfig();
    public bool CanRespawnAfterCompletion { get; init; }

    /// Seconds by the clock on the wall until a camp comes: from the first time
    /// that it could be there, and from the last time that it was cleared.
    public float FirstSpawnDelaySeconds { get; init; }
    public float RespawnTimeSeconds { get; init; }
}

/// A camp stands where its mission's first stage takes place.
public sealed record CampMissionDatabaseEntity
{
    /// The camp's number in the set, under which its fate is remembered.
    public int Index { get; init; }
    public required MissionConfig Config { get; init; }
    public GameObjectAssetId? EnvironmentAssetId { get; init; }
    public bool ShowIndicator { get; init; } = true;
    public IndicatorType Indicator { get; init; }
}
