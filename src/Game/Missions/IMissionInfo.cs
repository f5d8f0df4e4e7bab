namespace Korrin.Missions;

/// What a mission says about itself.
public interface IMissionInfo
{
    MissionFamily Family { get; }
    MissionEnvironmentAssetId Name { get; set; }
    SpawnPointId MissionStartPoint { get; }
    MissionEnvironmentId MissionEnvironmentId { get; }
    SceneObject? MissionEnvironmentGameObject { get; }

    /// The things and people that the mission has put into the world.
    IEnumerable<SceneObject> Environment => [];

    /// Its enemies, and those of them who are out of the world for a while.
    EnemyGroupId EnemyGroupId => new(MissionStartPoint.ToString());
    List<SceneObject> AbsentEnemies { get; }
    MissionType Type { get; }
    IndicatorType IndicatorType { get; }
}

/// What a mission says about itself, as its document has it.
public sealed class MissionInfo(MissionFamily family, MissionConfig mission) : IMissionInfo
{
    public MissionFamily Family => family;
    public MissionEnvironmentAssetId Name { get; set; } = new(mission.MissionId.ToString());
    public SpawnPointId MissionStartPoint { get; } =
        new(mission.Stages.Select(stage => stage.PositionId.ToString()).FirstOrDefault(place => !string.IsNullOrEmpty(place)));
    public MissionEnvironmentId MissionEnvironmentId { get; } = new(mission.Path);
    public SceneObject? MissionEnvironmentGameObject => null;
    public List<SceneObject> AbsentEnemies { get; } = [];
    public MissionType Type { get; } = mission.Type;
    public IndicatorType IndicatorType => family == MissionFamily.Encounter ? IndicatorType.Encounter : default;
}
