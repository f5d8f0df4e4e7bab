using Korrin.Missions;

namespace Korrin.Units.CoreUnit.Skills;

/// Finds the places for units that a boss calls: named points near a unit, or free ground around it where the stage has none.
internal static class LandingPoints
{
    /// Metres from the unit to a named point, at most, and to free ground, least and most.
    private const float StageSize = 45;
    private const float NearestAround = 5;
    private const float FarthestAround = 8;
    private const int Tries = 8;

    public static Vector3 Choose(ISpawnPointsProvider spawnPoints, IReadOnlyList<SpawnPointId> ids, IUnit unit)
    {
        var here = unit.Body.Position;
        if (spawnPoints.FindNear(ids, here, StageSize) is { Count: > 0 } points)
            return RandomUtility.GetRandom(points).Position;
        var map = NavMeshUtility.HumanoidMap;
        var dice = RandomServiceProvider.GetDefault();
        for (var i = 0; i < Tries; i++)
        {
            var place = here + Vector3.Forward.Turned(dice.Range(0f, 360)) * dice.Range(NearestAround, FarthestAround);
            if (map.TryFindPoint(place, 1, NavMeshUtility.Walkable, out var ground) && !map.Cast(here, ground, Areas.All, out _))
                return ground;
        }
        return here;
    }
}
