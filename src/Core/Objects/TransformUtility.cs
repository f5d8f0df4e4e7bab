namespace DefaultUtils;

/// Places, paths and look-ups of transforms.
public static class TransformUtility
{
    public static void SetPositionAndRotation(this Transform transform, Transform targetTransform) =>
        transform.Place = targetTransform.Place;

    /// Finds a child by name or path: first among its own children, then below each of them.
    public static Transform? FindRecursive(this Transform? transform, string targetName)
    {
        if (!transform.IsAlive || string.IsNullOrEmpty(targetName))
            return null;
        if (transform.FindChild(targetName) is { } found)
            return found;
        foreach (var child in transform.Children)
            if (child.FindRecursive(targetName) is { } deeper)
                return deeper;
        return null;
    }

    /// The point in a box's own space for a share of its size; (0, 0) is the lower left corner.
    public static Vector2 GetLocalPoint(this UiBox rectTransform, Vector2 normalizePoint) =>
        rectTransform.Size * (normalizePoint - rectTransform.Pivot);

    /// The squared distance to the closest one; the greatest number when there is none.
    public static float GetDistanceSqrToClosest(this IReadOnlyList<Transform> transforms, Vector3 worldPosition)
    {
        var closest = float.MaxValue;
        foreach (var transform in transforms)
            if (transform.IsAlive)
                closest = MathF.Min(closest, Vector3.DistanceSquared(transform.Position, worldPosition));
        return closest;
    }

    /// The names from the root down, as in "World/Building/Door".
    public static string GetHierarchyPath(this Transform transform) => transform.Path;
}
