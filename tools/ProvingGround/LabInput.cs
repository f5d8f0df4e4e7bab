/*
 * Holds the stick and button states that Lab and Fight write and that the movement code receives
 * as its input.
 */
using R3;

namespace Korrin.ProvingGround;

/// The player's input.
public sealed class LabInput : IInputManager, IRotationInput, IPlayerInputActivator
{
    private readonly ReactiveProperty<bool> _isScreenTouched = new();

    public InputStates States { get; } = new(0.2f);
    public ReactiveProperty<InputData> Input { get; } = new();
    public ReadOnlyReactiveProperty<Vector2> Swipe { get; } = new ReactiveProperty<Vector2>();
    public ReadOnlyReactiveProperty<bool> IsScreenTouched => _isScreenTouched;
    public bool IsActivePlayerInput { get; set; } = true;
    public bool IsKeyboard => true;

    public void Press(string action) => States.GetActionState(action).Press(States.HoldDelay);

    public void Release(string action) => States.GetActionState(action).Release();

    public void ReleaseButtons()
    {
        // Goes through a copy, so that a release may change the collection without breaking the
        // loop.
        foreach (var state in States.Inputs.Values.ToArray())
            state.Release();
    }

    /// <summary>
    /// Releases the buttons for true as well as false, and leaves IsActivePlayerInput as it is.
    /// </summary>
    public void SetActive(bool state) => ReleaseButtons();
}
