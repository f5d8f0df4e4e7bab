namespace Korrin.Units.CoreUnit.Skills;

/// A cone between two distances.
public sealed record AngleScanVolumeConfig
{
    /// Metres, nearest and farthest.
    public Vector2 AvailableDistance { get; init; }

    /// Metres within which hydrants and loot carriers count as targets, so that the hero does not run across a square to hit them.
    public float FarthestBystander { get; init; } = float.PositiveInfinity;

    /// Degrees from straight ahead, to either side.
    public float HorizontalViewAngle { get; init; }
    public float VerticalViewAngle { get; init; }
    public bool LookBehind { get; init; }
}

/// A cone that several skills share.
public sealed class AngleScanVolumePreset : Asset
{
    public AngleScanVolumeConfig VolumeConfig { get; init; } = new();
}
