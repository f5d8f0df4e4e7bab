namespace Korrin.Visuals;

/// One strand: it shoots out, holds, and fades when it is let go.
public interface IWebRenderer
{
    /// It has reached its goal.
    event Action? OnSpawnComplete;
    event Action? OnDestroyed;
    void Shoot(Transform? from, Transform? to);
    void Shoot(Transform? from, Vector3 to);

    /// From now on it ends there.
    void SetTargetConstraint(Transform? targetTransform);

    /// Fades as long as its tuning says. Ends that are let go sink.
    void Despawn(bool detachStart, bool detachFinish);
    void Destroy(float duration);
    void Destroy();
}
