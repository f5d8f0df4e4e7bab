namespace Korrin.Missions;

/// A formation: where each of so many units stands around a point, and which way it looks.
public interface ISpawnScheme
{
    /// Whoever finds no place in it stands on the point.
    (Vector3 Position, Quaternion Rotation) GetSpawnPosition(
        Vector3 missionSpawnPosition,
        Quaternion missionSpawnRotation,
        int unitIndex,
        int totalUnitsCount,
        bool addRandomOffset
    );
}
