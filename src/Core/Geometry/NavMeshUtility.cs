namespace Utility;

/// Navigation maps by their users, and shorter paths.
public static class NavMeshUtility
{
    public const string Humanoid = "Humanoid";
    public const string Navigation = "Navigation";

    /// Metres between two floors at least.
    private const float Storey = 1;

    public static Areas Walkable { get; } = Areas.Of("Walkable");
    public static Areas WalkableAndRoad { get; } = Areas.Of("Walkable", "Road");

    /// The map for all units that walk on two legs.
    public static NavigationMap HumanoidMap => Current.Navigation.For(Humanoid);

    /// The map on which paths for the player are drawn.
    public static NavigationMap NavigationMap => Current.Navigation.For(Navigation);

    /// Leaves out corners that can be passed straight. A straight line may also end below or above the next corner, on another floor.
    public static IReadOnlyList<Vector3> GetSimplifiedPath(Route navMeshPath, NavigationMap map, Areas areaMask)
    {
        var corners = navMeshPath.Corners;
        if (corners.Length < 2)
            return corners.ToArray();
        List<Vector3> path = [corners[0]];
        for (var i = 1; i < corners.Length - 1; i++)
            if (map.Cast(path[^1], corners[i + 1], areaMask, out var end) || MathF.Abs(end.Y - corners[i + 1].Y) > Storey)
                path.Add(corners[i]);
        path.Add(corners[^1]);
        return path;
    }
}
