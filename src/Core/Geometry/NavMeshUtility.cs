namespace Utility;

/// Navigation maps by their users, and shorter paths.
public static class NavMeshUtility
{
    public const string Humanoid = "Humanoid";
    public const string Navigation = "Navigation";

    public static Areas Walkable { get; } = Areas.Of("Walkable");
    public static Areas WalkableAndRoad { get; } = Areas.Of("Walkable", "Road");

    /// The map for all units that walk on two legs.
    public static NavigationMap HumanoidMap => Current.Navigation.For(Humanoid);

    /// The map on which paths for the player are drawn.
    public static NavigationMap NavigationMap => Current.Navigation.For(Navigation);

    /// Leaves out corners that can be passed straight.
    public static IReadOnlyList<Vector3> GetSimplifiedPath(Route navMeshPath, NavigationMap map, Areas areaMask)
    {
        var corners = navMeshPath.Corners;
        if (corners.Length < 2)
            return corners.ToArray();
        List<Vector3> path = [corners[0]];
        for (var i = 1; i < corners.Length - 1; i++)
            if (map.Cast(path[^1], corners[i + 1], areaMask, out _))
                path.Add(corners[i]);
        path.Add(corners[^1]);
        return path;
    }
}
