namespace Korrin.Units.CoreUnit.Skills;

/// The target when there is no unit: a point one step ahead.
public sealed class EmptySkillTarget(IUnit unit) : ISkillTarget
{
    public Vector3 TargetPosition => unit.Body.Position + unit.Body.Forward;
    public Transform? Target => null;
    public bool HasTarget => false;
    public bool IsCameraRotationBlocked => true;
}
