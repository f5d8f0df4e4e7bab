namespace Korrin.Units.Animation;

/// Turns a hand or foot as the world wants it.
public sealed class IKRotationConstraint(Limb goal) : IKConstraint(goal)
{
    public Quaternion Rotation { get; private set; } = Quaternion.Identity;

    public void SetRotation(Quaternion rotation) => Rotation = rotation;
}
