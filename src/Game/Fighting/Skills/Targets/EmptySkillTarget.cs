namespace Korrin.Units.CoreUnit.Skills;

/// A target where there is nobody: a step ahead of the unit.
public sealed class EmptySkillTarget(IUnit unit) : ISkillTarget
{
    public Vector3 TargetPosition => unit.Body.Position + unit.Body.Forward;
    public Transform? Target => null;
    public bool HasTarget => false;
    public bool IsCameraRotationBlocked => true;
}
