namespace Korrin.Units.CoreUnit.Skills;

/// One animation of letting go, for a range of angles.
public sealed record WebSwingCompleteConfig
{
    public Vector2 AngleBorders { get; init; }
    public AnimatorTriggerInfo? ReleaseAnimation { get; init; }
}
