namespace Korrin.Units.Animation;

/// Pulls limbs and eyes to where they belong.
public interface IUnitIK
{
    bool Enable { set; }
    IKPositionConstraint LookDirection { get; }
    IKPositionConstraint GetPosition(Limb goal);
    void FreeAllPositions();
}
