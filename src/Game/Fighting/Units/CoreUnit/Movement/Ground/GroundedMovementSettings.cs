namespace Korrin.Units.CoreUnit;

public sealed class GroundedMovementSettings : Asset
{
    /// What is left of the speed when the unit leaves the ground.
    public float ExitStateScaleVelocity { get; init; }

    /// The greatest angle in degrees between the direction of movement and a wall for a wall run.
    public float WallRunningMaxAngle { get; init; } = 60;

    /// Seconds until a wall run starts at the greatest allowed angle.
    public float WallRunningStartDelay { get; init; } = 1;

    /// The skill that leaps over low obstacles.
    public ActiveSkillModel? VaultSkill { get; init; }

    /// Metres. The unit leaps over lower obstacles; higher ones are walls to run on.
    public float VaultHeight { get; init; } = 1.5f;

    /// Seconds of running until it may sprint; below 0 never.
    public float TimeUntilAccelerate { get; init; }

    /// The skill whose button lets the unit run faster.
    public ActiveSkillModel? AccelerationSkill { get; init; }

    /// The factor for the speed while that button is held.
    public float AccelerateSpeedScale { get; init; }
}
