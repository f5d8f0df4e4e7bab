namespace Korrin.Units.Animation;

/// Pulls limbs and eyes to where they belong.
public interface IUnitIK
{
    bool Enable { get; set; }
    IKPositionConstraint LookDirection { get; }
    IKPositionConstraint GetPosition(Limb goal);
    IKRotationConstraint GetRotation(Limb goal);
    void FreeAllPositions();
}
