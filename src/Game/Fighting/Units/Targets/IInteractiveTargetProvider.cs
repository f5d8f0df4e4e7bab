namespace Korrin.Units;

/// What the player looks at, among all that spells can act on.
public interface IInteractiveTargetProvider
{
    bool HasTarget { get; }

    /// What the player looks at; it holds only while there is a target.
    InteractiveTargetPoint CurrentTarget { get; }
    void SearchForTarget(IUnitBody player);

    /// Keeps the choice until it is cleared.
    void LockCurrentTarget();
    void ClearCurrentTarget();
}

public readonly record struct InteractiveTargetPoint(Vector3 Point, Transform Transform, InteractiveTarget Target);
