namespace Korrin.Units.Animation;

/// Turns a hand or a foot to a rotation in the world.
public sealed class IKRotationConstraint(Limb goal) : IKConstraint(goal)
{
    public Quaternion Rotation { get; private set; } = Quaternion.Identity;

    public void SetRotation(Quaternion rotation) => Rotation = rotation;
}
