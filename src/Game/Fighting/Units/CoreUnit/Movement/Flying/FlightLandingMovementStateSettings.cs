/*
 * Holds the animation, the slowdown and the skills to reset that FlightLandingMovementState reads
 * in Enter.
 */
namespace Korrin.Units.CoreUnit;

public sealed class FlightLandingMovementStateSettings : Asset
{
    public IReadOnlyList<ActiveSkillModel> SkillsToResetCooldown { get; init; } = [];
    public AnimatorTriggerInfo? Landing { get; init; }

    /// The remaining share of the speed.
    public float SpeedDecrease { get; init; } = 0.5f;
}
