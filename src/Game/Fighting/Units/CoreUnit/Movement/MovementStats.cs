namespace Korrin.Units.CoreUnit;

/// How fast a kind of unit is: metres and degrees a second.
public sealed record MovementStats
{
    public bool EnableWallClimbing { get; init; }
    public bool EnableWallRunning { get; init; }
    public bool RunByDefault { get; init; } = true;

    /// Whether an enemy runs to its target, and a companion after the player. Otherwise they walk.
    public bool RunByDefaultAtSkill { get; init; }
    public float WalkSpeed { get; init; } = 3.75f;

    /// The factor for the speed of a crouching unit.
    public float CrouchSpeed { get; init; } = 0.5f;
    public float RunSpeed { get; init; } = 7.5f;
    public float RotateAcceleration { get; init; }
    public float RotateClimbAcceleration { get; init; }

    /// Metres a second lost each second.
    public float MovementSpeedFading { get; init; } = 0.2f;

    /// Metres a second gained each second.
    public float MovementSpeedAcceleration { get; init; } = 0.2f;

    /// The rotation of the skin relative to the body.
    public float DefaultYRotationAngles { get; init; }
}
