namespace Korrin.World;

/// Finds the way along the streets to a place, from a hero who may be in the air.
public sealed class NavMeshNavigationCalculator
{
    /// Metres: from a point to the navigation data, between two points that are tried on the way to the goal, and between two points that
    /// count as one.
    private const float SampleDistance = 2;
    private const float EntrySearchStep = 1.5f;
    private const float SamePoint = 0.03f;
    private const int EntrySearchSteps = 16;

    /// Metres within which a way is searched, tried in this order. Farther away the navigation data may not be ready yet, and we don't wait
    /// for it.
    private static readonly float[] Reaches = [float.MaxValue, 160, 80, 30];

    private readonly Route _route = new();

    /// Finds the way. Points without a connection on the ground are joined by straight lines.
    public void Calculate(Vector3 source, Vector3 destination, List<Vector3> path)
    {
        path.Clear();
        path.Add(source);
        var map = NavMeshUtility.HumanoidMap;
        if (FindEntry(map, source, destination) is not { } entry)
        {
            Append(path, destination);
            return;
        }
        Append(path, entry);
        var goal = Shorten(map, entry, destination, out var isWhole);
        var hasGoal = map.TryFindPoint(goal, SampleDistance, Areas.All, out var end);
        if (hasGoal || !isWhole)
        {
            if (map.FindRoute(entry, hasGoal ? end : goal, Areas.All, _route) != RouteStatus.None)
                foreach (var corner in NavMeshUtility.GetSimplifiedPath(_route, map, Areas.All))
                    Append(path, corner);
            if (isWhole && _route.Status != RouteStatus.Complete)
                Append(path, end);
        }
        if (isWhole)
            Append(path, destination);
    }

    private static Vector3? FindEntry(NavigationMap map, Vector3 source, Vector3 destination)
    {
        if (map.TryFindPoint(source, SampleDistance, Areas.All, out var point))
            return point;
        var way = destination - source;
        var limit = Math.Min(way.Length(), EntrySearchStep * EntrySearchSteps);
        for (var distance = EntrySearchStep; distance <= limit; distance += EntrySearchStep)
            if (map.TryFindPoint(source + way.Normalized * distance, SampleDistance, Areas.All, out point))
                return point;
        return null;
    }

    private static Vector3 Shorten(NavigationMap map, Vector3 from, Vector3 to, out bool isWhole)
    {
        var way = to - from;
        foreach (var reach in Reaches)
        {
            isWhole = way.Length() <= reach;
            var end = isWhole ? to : from + way.Normalized * reach;
            if (map.IsBaked(from, end))
                return end;
        }
        isWhole = false;
        return from;
    }

    private static void Append(List<Vector3> path, Vector3 point)
    {
        if (path.Count == 0 || Vector3.DistanceSquared(path[^1], point) > SamePoint * SamePoint)
            path.Add(point);
    }
}
