namespace Korrin.UI;

/// Calls its listeners in order. A listener that is added or removed during a call counts from the next call on.
public sealed class ActionCommand : IActionCommand
{
    private event Action? OnExecuted;

    public void Execute() => OnExecuted?.Invoke();

    public void AddListener(Action listener)
    {
        OnExecuted -= listener;
        OnExecuted += listener;
    }

    public void RemoveListener(Action listener) => OnExecuted -= listener;
}
