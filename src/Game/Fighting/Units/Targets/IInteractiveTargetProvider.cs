namespace Korrin.Units;

/// Finds the object that the player looks at, among those on which spells work.
public interface IInteractiveTargetProvider
{
    bool HasTarget { get; }

    /// The present target. Only valid while HasTarget is true.
    InteractiveTargetPoint CurrentTarget { get; }
    void SearchForTarget(IUnitBody player);

    /// Keeps the present target until it is cleared.
    void LockCurrentTarget();
    void ClearCurrentTarget();
}

public readonly record struct InteractiveTargetPoint(Vector3 Point, Transform Transform, InteractiveTarget Target);
