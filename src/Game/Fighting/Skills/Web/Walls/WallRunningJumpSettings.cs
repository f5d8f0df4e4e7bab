namespace Korrin.Units.CoreUnit.Skills;

/// The animations of jumps in a range of angles from straight up.
public sealed record WallRunningJumpSettings
{
    /// Degrees: negative to one side, positive to the other.
    public Vector2 AngleRange { get; init; }
    public IReadOnlyList<AnimatorTriggerInfo> Animations { get; init; } = [];
}
