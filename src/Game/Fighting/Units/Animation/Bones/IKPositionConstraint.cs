namespace Korrin.Units.Animation;

/// Pulls a limb, or the eyes, to a point of the world.
public sealed class IKPositionConstraint(Limb goal) : IKConstraint(goal)
{
    public Vector3 Position { get; private set; }

    public void SetPosition(Vector3 position) => Position = position;
}
