namespace Korrin.Units.Animation;

/// One pull of a limb or of the eyes.
public abstract class IKPositionConstraint
{
    public abstract void SetPosition(Vector3 position);
    public abstract void SetWeight(float weight, float duration = 0);
}
