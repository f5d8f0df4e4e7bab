namespace Korrin.Missions;

/// What a mission says about itself.
public interface IMissionInfo
{
    MissionFamily Family { get; }
    MissionEnvironmentAssetId Name { get; set; }
    SpawnPointId MissionStartPoint { get; }
    MissionEnvironmentId MissionEnvironmentId { get; }
    SceneObject? MissionEnvironmentGameObject { get; }
    MissionType Type { get; }
    IndicatorType IndicatorType { get; }
}
