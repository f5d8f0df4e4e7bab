using R3;

namespace Korrin.Units.CoreUnit;

/// Who is in control of the unit, and where it wants to go.
public interface IUnitInput
{
    bool IsActive { get; }

    /// Where it wants to go, in the world and on the ground.
    Vector3 Direction { get; }
    ReactiveProperty<Vector3> ReactiveDirection { get; }

    /// Switches the input on or off. Off, the unit stands still for a scene. The last call counts.
    void SetActiveInput(bool enable);
}
