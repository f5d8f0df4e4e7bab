using Newtonsoft.Json;

namespace Korrin.World;

/// How light flies from platform to platform, and how a platform turns.
public sealed class ProjectilePuzzleConfig : Asset
{
    public required ProjectilePuzzleProjectile ProjectilePrefab { get; init; }

    /// Metres a second.
    public float ProjectileSpeed { get; init; } = 8;

    /// Seconds that the light flies without hitting a platform.
    public float ProjectileLifeTime { get; init; } = 4;

    /// Metres from all parts of the puzzle.
    public float MaxDistanceFromPuzzle { get; init; } = 20;
    public float ProjectileRadius { get; init; } = 0.1f;
    public float FinishRadius { get; init; } = 0.35f;
    public int RotationStepDegrees { get; init; } = 15;

    /// Seconds.
    public float RotateAnimationDuration { get; init; }

    /// The lowest cosine between the direction of the light and that of the platform. Light at a flatter angle is lost.
    public float WallDotThreshold { get; init; } = 0.35f;

    /// Layers of the platforms; without one the light hits nothing.
    public required Layers PlatformsLayerMask { get; init; }

    /// Metres from the surface at which the light flies on.
    public float SurfaceEpsilon { get; init; } = 0.01f;

    [JsonIgnore]
    public float MaxDistanceFromPuzzleSqr => MaxDistanceFromPuzzle.Sqr();
}
