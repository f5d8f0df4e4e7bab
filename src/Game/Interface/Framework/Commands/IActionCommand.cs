namespace Korrin.UI;

/// Connects a window, its model and its owner. Every holder may execute it.
public interface IActionCommand
{
    void Execute();

    /// Each listener is called once: adding it again moves it to the end.
    void AddListener(Action listener);
    void RemoveListener(Action listener);
}
