namespace Korrin.Units.CoreUnit;

/// How far a unit feels. Metres, where nothing else is said.
public sealed record ObstaclesDetectorSettings
{
    public Layers WallsLayer { get; init; } = Layers.Of("Environment", "stage");

    /// The height above the feet at which a wall must be there.
    public float WallMinimalHeight { get; init; } = 0.9f;

    /// How far it feels for walls, in radii of the body.
    public float WallRayLength { get; init; } = 3;
    public float HandsOnWallAttachOffset { get; init; } = 0.05f;
    public float FootsOnWallAttachOffset { get; init; } = 0.1f;
    public float DetectEgdeDistance { get; init; } = 0.6f;
}
