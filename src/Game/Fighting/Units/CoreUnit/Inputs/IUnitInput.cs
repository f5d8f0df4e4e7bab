using R3;

namespace Korrin.Units.CoreUnit;

/// Who is in control of the unit, and where it wants to go.
public interface IUnitInput
{
    bool IsActive { get; }

    /// In the world, on the ground.
    Vector3 Direction { get; }
    ReactiveProperty<Vector3> ReactiveDirection { get; }

    /// Off: the unit stands still for a scene. The last call counts.
    void SetActiveInput(bool enable);
}
