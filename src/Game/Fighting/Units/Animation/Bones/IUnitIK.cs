namespace Korrin.Units.Animation;

/// Moves limbs and eyes by inverse kinematics.
public interface IUnitIK
{
    bool Enable { get; set; }
    IKPositionConstraint LookDirection { get; }
    IKPositionConstraint GetPosition(Limb goal);
    IKRotationConstraint GetRotation(Limb goal);
    void FreeAllPositions();
}
