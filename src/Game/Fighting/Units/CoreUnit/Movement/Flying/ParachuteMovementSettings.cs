namespace Korrin.Units.CoreUnit;

/// Metres a second and degrees.
public sealed class ParachuteMovementSettings : Asset
{
    /// The skill whose button keeps the canopy open, which the state machine checks. In this state it makes the unit rise.
    public ActiveSkillModel? LiftForceSkillModel { get; init; }

    /// What the unit hangs on.
    public EquipmentId? Canopy { get; init; }
    public float LiftSpeed { get; init; } = 3;
    public float FallSpeed { get; init; } = 4;
    public float FallFastSpeed { get; init; } = 10;

    /// How exactly the stick must point in the camera's direction to count as ahead: 1 exactly, 0 at right angles.
    public float DotToMoveForward { get; init; }
    public float MinForwardSpeed { get; init; } = 5;
    public float DefaultForwardSpeed { get; init; } = 9;
    public float DefaultBackwardSpeed { get; init; } = 3;
    public float VelocityChangeSpeed { get; init; } = 10;
    public float TargetRoll { get; init; } = 25;
    public float RollSpeed { get; init; } = 40;
    public float TurnSpeed { get; init; } = 90;
}
