namespace Korrin.Missions;

/// A formation in which all units stand on the point itself.
public sealed record SingleUnitSpawnScheme : ISpawnScheme
{
    public (Vector3 Position, Quaternion Rotation) GetSpawnPosition(
        Vector3 missionSpawnPosition,
        Quaternion missionSpawnRotation,
        int unitIndex,
        int totalUnitsCount,
        bool addRandomOffset
    ) => (missionSpawnPosition, missionSpawnRotation);
}
