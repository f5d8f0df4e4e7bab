using R3;

namespace Korrin.Units.CoreUnit;

/// How much of a unit somebody holds.
public enum InputHold
{
    /// The stick. Buttons still work.
    Stick,

    /// The stick and all buttons. Companions and the buttons on the screen stay.
    Controls,

    /// Everything, as by `SetActiveInput(false)`.
    Unit,
}

/// Whether the unit accepts input, and the wanted direction.
public interface IUnitInput
{
    bool IsActive { get; }

    /// The wanted direction on the ground, in world space.
    Vector3 Direction { get; }
    ReactiveProperty<Vector3> ReactiveDirection { get; }

    /// Switches the input on or off. Without input the unit stands still. The last call counts, so use `Hold` and `Release` instead.
    void SetActiveInput(bool enable);

    /// Takes the input from the unit in the name of an owner, for example during a cutscene. It comes back when the last owner releases it.
    void Hold(object owner, InputHold hold = InputHold.Unit);

    /// Ends the hold of this owner, if there is one. Call it on every way out.
    void Release(object owner);

    /// Passes all holds on to the unit that replaces this one. Their owners may release either unit.
    void PassOn(IUnitInput next);
}
