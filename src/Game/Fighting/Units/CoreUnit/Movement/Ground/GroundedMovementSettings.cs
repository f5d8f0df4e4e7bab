namespace Korrin.Units.CoreUnit;

public sealed class GroundedMovementSettings : Asset
{
    /// What is left of the speed when the unit leaves the ground.
    public float ExitStateScaleVelocity { get; init; } = 1;

    /// The widest angle between its way and a wall that it runs up.
    public float WallRunningMaxAngle { get; init; } = 60;

    /// Seconds, for a unit that runs into the wall as far aslant as it may.
    public float WallRunningStartDelay { get; init; } = 1;

    /// The skill that carries it over what is in the way and low enough.
    public ActiveSkillModel? VaultSkill { get; init; }

    /// Metres. What is lower is jumped over, what is higher is a wall to run on.
    public float VaultHeight { get; init; } = 1.5f;

    /// Seconds of running until it may sprint; below 0 never.
    public float TimeUntilAccelerate { get; init; } = -1;

    /// The skill whose button lets the unit run faster.
    public ActiveSkillModel? AccelerationSkill { get; init; }

    /// How many times faster it runs then.
    public float AccelerateSpeedScale { get; init; } = 1.5f;
}
