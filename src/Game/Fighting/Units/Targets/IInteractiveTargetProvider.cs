namespace Korrin.Units;

/// What the player looks at, among all that spells can act on.
public interface IInteractiveTargetProvider
{
    bool HasTarget { get; }

    /// Holds only while there is one.
    InteractiveTargetPoint CurrentTarget { get; }
    void SearchForTarget(IUnitBody player);

    /// The choice stays until it is cleared.
    void LockCurrentTarget();
    void ClearCurrentTarget();
}

public readonly record struct InteractiveTargetPoint(Vector3 Point, Transform Transform, InteractiveTarget Target);
