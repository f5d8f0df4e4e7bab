namespace Korrin.Units.CoreUnit;

public sealed class FlightLandingMovementStateSettings : Asset
{
    public IReadOnlyList<ActiveSkillModel> SkillsToResetCooldown { get; init; } = [];
    public AnimatorTriggerInfo? Landing { get; init; }

    /// What is left of the speed.
    public float SpeedDecrease { get; init; } = 0.5f;
}
