namespace Korrin.Missions;

/// A formation: the position and direction of each unit around a point.
public interface ISpawnScheme
{
    /// Units without a place in the formation stand on the point.
    (Vector3 Position, Quaternion Rotation) GetSpawnPosition(
        Vector3 missionSpawnPosition,
        Quaternion missionSpawnRotation,
        int unitIndex,
        int totalUnitsCount,
        bool addRandomOffset
    );
}
