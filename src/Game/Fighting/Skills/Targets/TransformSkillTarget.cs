/*
 * Aims at an object's current position; once it is no longer alive, HasTarget is false and the
 * position is the world origin.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// An object as a target.
public sealed class TransformSkillTarget(Transform? target) : ISkillTarget
{
    public Vector3 TargetPosition => target.IsAlive ? target.Position : Vector3.Zero;
    public Transform? Target => target;
    public bool HasTarget => target.IsAlive;
    public bool IsCameraRotationBlocked => false;
}
