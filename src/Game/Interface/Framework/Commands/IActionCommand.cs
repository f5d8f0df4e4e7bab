namespace Korrin.UI;

/// What a window, its model and its owner tell each other. Whoever holds it may execute it.
public interface IActionCommand
{
    void Execute();

    /// Each listener is called once: adding it again moves it to the end.
    void AddListener(Action listener);
    void RemoveListener(Action listener);
}
