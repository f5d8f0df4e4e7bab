using R3;

namespace Korrin.Infrastructure;

/// The player's stick and named buttons.
public interface IInputManager
{
    InputStates States { get; }
    ReactiveProperty<InputData> Input { get; }
    void ReleaseButtons();
    bool IsKeyboard { get; }

    /// Call it in each frame while the button is held.
    void Press(string action);
    void Release(string action);

    /// Switching on and switching off both release all buttons.
    void SetActive(bool state);
}
