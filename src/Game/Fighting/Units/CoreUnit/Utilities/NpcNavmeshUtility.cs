namespace Korrin.Units.CoreUnit;

/// Finds places where people can walk.
public static class NpcNavmeshUtility
{
    public static Areas WalkableAreaMask => NavMeshUtility.Walkable;
    public static Areas WalkableAndRoadAreaMask => NavMeshUtility.WalkableAndRoad;

    public static bool TryGetRandomWalkablePosition(out Vector3 position, Vector3 center, Vector2 possibleDistance, float sampleRadius) =>
        TryGetRandomPosition(out position, center, possibleDistance, sampleRadius, WalkableAreaMask);

    /// Chooses a random place. Its distance can be less than the range allows, but not more.
    public static bool TryGetRandomPosition(
        out Vector3 position,
        Vector3 center,
        Vector2 possibleDistance,
        float sampleRadius,
        Areas areaMask
    )
    {
        var way = Vector2Utility.GetRandomVector2().ToVector3() * RandomUtility.GetRandom(possibleDistance);
        if (NavMeshUtility.HumanoidMap.TryFindPoint(center + way, sampleRadius, areaMask, out position))
            return true;
        position = Vector3.Zero;
        return false;
    }
}
