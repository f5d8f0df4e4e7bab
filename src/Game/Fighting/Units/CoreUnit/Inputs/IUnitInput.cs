using R3;

namespace Korrin.Units.CoreUnit;

/// Whether the unit accepts input, and the wanted direction.
public interface IUnitInput
{
    bool IsActive { get; }

    /// The wanted direction on the ground, in world space.
    Vector3 Direction { get; }
    ReactiveProperty<Vector3> ReactiveDirection { get; }

    /// Switches the input on or off. Without input the unit stands still, for example during a cutscene. The last call counts.
    void SetActiveInput(bool enable);
}
