namespace Korrin.Visuals;

/// One strand: it shoots out, holds, and fades when it is let go.
public interface IWebRenderer
{
    /// Raised when the strand has reached its end point.
    event Action? OnSpawnComplete;
    event Action? OnDestroyed;
    void Shoot(Transform? from, Transform? to);
    void Shoot(Transform? from, Vector3 to);

    /// From now on the strand ends at this transform.
    void SetTargetConstraint(Transform? targetTransform);

    /// Fades the strand in the time that its tuning says, which also shifts detached ends.
    void Despawn(bool detachStart, bool detachFinish);
    void Destroy(float duration);
    void Destroy();
}
