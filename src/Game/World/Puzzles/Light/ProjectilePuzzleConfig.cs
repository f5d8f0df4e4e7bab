using Newtonsoft.Json;

namespace Korrin.World;

/// How light flies from glass to glass, and how a glass turns.
public sealed class ProjectilePuzzleConfig : Asset
{
    public required ProjectilePuzzleProjectile ProjectilePrefab { get; init; }

    /// Metres a second.
    public float ProjectileSpeed { get; init; } = 8;

    /// Seconds that it flies without meeting a glass.
    public float ProjectileLifeTime { get; init; } = 4;

    /// Metres from everything that belongs to the puzzle.
    public float MaxDistanceFromPuzzle { get; init; } = 20;
    public float ProjectileRadius { get; init; } = 0.1f;
    public float FinishRadius { get; init; } = 0.35f;
    public int RotationStepDegrees { get; init; } = 15;

    /// Seconds.
    public float RotateAnimationDuration { get; init; }

    /// The least cosine between the light's way and where a glass looks: what comes flatter is lost.
    public float WallDotThreshold { get; init; } = 0.35f;

    /// Layers of the glasses; without one light meets nothing.
    public required Layers PlatformsLayerMask { get; init; }

    /// Metres off the glass at which light flies on.
    public float SurfaceEpsilon { get; init; } = 0.01f;

    [JsonIgnore]
    public float MaxDistanceFromPuzzleSqr => MaxDistanceFromPuzzle.Sqr();
}
