namespace Korrin.Missions;

/// The data of a mission for its phases.
public interface IMissionInfo
{
    MissionFamily Family { get; }
    MissionEnvironmentAssetId Name { get; set; }
    SpawnPointId MissionStartPoint { get; }
    MissionEnvironmentId MissionEnvironmentId { get; }
    SceneObject? MissionEnvironmentGameObject { get; }

    /// The objects and characters that the mission has placed in the world.
    IEnumerable<SceneObject> Environment => [];

    /// The group of the mission's enemies, and those enemies who are removed from the world for a while.
    EnemyGroupId EnemyGroupId => new(MissionStartPoint.ToString());
    List<SceneObject> AbsentEnemies { get; }
    MissionType Type { get; }
    IndicatorType IndicatorType { get; }
}

/// The data of a mission, taken from its document.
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
