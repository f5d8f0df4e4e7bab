/*
 * Aims at the centre of a unit's collider, read anew on each access, and lets its user switch off
 * the camera's turning to it.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// A unit as a target.
public sealed class UnitSkillTarget(IUnit unit) : ISkillTarget
{
    public IUnit Unit => unit;
    public Vector3 TargetPosition => unit.Body.ColliderCenter;
    public Transform? Target => unit.Body.Transform;
    public bool HasTarget => unit.IsExist;
    public bool IsCameraRotationBlocked { get; private set; }

    public void SetBlockCameraRotation(bool isBlocked) => IsCameraRotationBlocked = isBlocked;
}
