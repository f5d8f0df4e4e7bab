using System.Diagnostics.CodeAnalysis;

namespace Korrin.World;

public static class ProjectilePuzzleUtility
{
    private const float Nothing = 1e-8f; // of a squared length

    public static bool SegmentIntersectsSphere(Vector3 a, Vector3 b, Vector3 center, float radius)
    {
        var way = b - a;
        var share = way.LengthSquared() < Nothing ? 0 : (Vector3.Dot(center - a, way) / way.LengthSquared()).Clamped01;
        return Vector3.DistanceSquared(a + way * share, center) <= radius * radius;
    }

    /// True if the light hits the front and doesn't just pass along it. Height is ignored.
    public static bool IsWallContact(Vector3 direction, Vector3 platformHorizontalNormal, float wallDotThreshold)
    {
        var way = direction.Flat;
        var normal = platformHorizontalNormal.Flat;
        if (way.LengthSquared() < Nothing || normal.LengthSquared() < Nothing)
            return false;
        return MathF.Abs(Vector3.Dot(Vector3.Normalize(way), Vector3.Normalize(normal))) >= wallDotThreshold;
    }

    /// The direction of the light after a platform, always horizontal. Without a horizontal normal it goes back where it came from.
    public static Vector3 Reflect(Vector3 direction, Vector3 normal)
    {
        if (normal.Flat.LengthSquared() < Nothing)
            return -direction;
        var reflected = Vector3.Reflect(direction, Vector3.Normalize(normal.Flat)).Flat;
        return reflected.LengthSquared() < Nothing ? -direction : Vector3.Normalize(reflected);
    }

    public static bool TryGetPlatformByCollider(Collider? collider, [NotNullWhen(true)] out ProjectilePuzzlePlatform? platform) =>
        (platform = collider?.Find<ProjectilePuzzlePlatform>(In.Parents)) is not null;
}
