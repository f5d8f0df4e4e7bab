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

/// The camps of one gang in a scene.
public sealed record CampMissionSceneSet
{
    public required CampSetId CampSetId { get; init; }
    public required SceneId Scene { get; init; }
    public IReadOnlyList<CampMissionDatabaseEntity> DatabaseEntities { get; init; } = [];

    /// The camps exist only while this condition holds.
    public IConditionConfig UnlockCondition { get; init; } = new TrueConditionConfig();
    public bool CanRespawnAfterCompletion { get; init; }

    /// Seconds in real time until a camp appears: after the moment when it first could, and after it was last cleared.
    public float FirstSpawnDelaySeconds { get; init; }
    public float RespawnTimeSeconds { get; init; }
}

/// A camp stands at the position of its mission's first stage.
public sealed record CampMissionDatabaseEntity
{
    /// The camp's number in the set, under which its progress is saved.
    public int Index { get; init; }
    public required MissionConfig Config { get; init; }
    public GameObjectAssetId? EnvironmentAssetId { get; init; }
    public bool ShowIndicator { get; init; } = true;
    public IndicatorType Indicator { get; init; }
}
