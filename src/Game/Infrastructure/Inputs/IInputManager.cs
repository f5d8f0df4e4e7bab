using R3;

namespace Korrin.Infrastructure;

/// The player's stick and named buttons.
public interface IInputManager
{
    InputStates States { get; }
    ReactiveProperty<InputData> Input { get; }
}
