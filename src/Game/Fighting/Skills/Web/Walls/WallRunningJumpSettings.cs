namespace Korrin.Units.CoreUnit.Skills;

/// The animations of jumps that lean so far from straight up.
public sealed record WallRunningJumpSettings
{
    /// Degrees, below 0 to one side and above to the other.
    public Vector2 AngleRange { get; init; }
    public IReadOnlyList<AnimatorTriggerInfo> Animations { get; init; } = [];
}
