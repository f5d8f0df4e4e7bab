namespace Korrin.Units.CoreUnit;

/// The ranges of a unit's casts, in metres unless stated otherwise.
public sealed record ObstaclesDetectorSettings
{
    public Layers WallsLayer { get; init; } = Layers.Of("Environment", "stage");

    /// The height above the feet at which a wall must be there.
    public float WallMinimalHeight { get; init; } = 0.9f;

    /// The range for finding walls, in body radii.
    public float WallRayLength { get; init; } = 3;
    public float HandsOnWallAttachOffset { get; init; } = 0.05f;
    public float FootsOnWallAttachOffset { get; init; } = 0.1f;
    public float DetectEgdeDistance { get; init; } = 0.6f;
}
