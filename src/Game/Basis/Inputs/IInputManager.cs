using R3;

namespace Korrin.Infrastructure;

/// The player's stick and named buttons.
public interface IInputManager
{
    InputStates States { get; }
    ReactiveProperty<InputData> Input { get; }
    void ReleaseButtons();
    bool IsKeyboard { get; }

    /// Each frame while the button is held.
    void Press(string action);
    void Release(string action);

    /// Lets go of everything, whichever way it is switched.
    void SetActive(bool state);
}
