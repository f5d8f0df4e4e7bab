/*
 * Implements the commands with one to four arguments on private events. The classes work alike:
 * Execute calls the listeners in turn before it returns, and AddListener removes a listener before
 * adding it, so that it is held once only.
 */
namespace Korrin.UI;

/// Calls its listeners like an ActionCommand, and passes them its arguments.
public sealed class NotifyCommand<T> : INotifyCommand<T>
{
    private event Action<T>? OnExecuted;

    /// <summary>
    /// Does nothing without listeners. An exception from one listener reaches the caller and keeps
    /// the later ones from being called.
    /// </summary>
    public void Execute(T value) => OnExecuted?.Invoke(value);

    public void AddListener(Action<T> listener)
    {
        OnExecuted -= listener;
        OnExecuted += listener;
    }

    public void RemoveListener(Action<T> listener) => OnExecuted -= listener;
}

public sealed class NotifyCommand<T1, T2> : INotifyCommand<T1, T2>
{
    private event Action<T1, T2>? OnExecuted;

    public void Execute(T1 first, T2 second) => OnExecuted?.Invoke(first, second);

    public void AddListener(Action<T1, T2> listener)
    {
        // Adding A, B and A again leaves B, A. Removing a listener that is not there does nothing,
        // so the first adding needs no check.
        OnExecuted -= listener;
        OnExecuted += listener;
    }

    public void RemoveListener(Action<T1, T2> listener) => OnExecuted -= listener;
}

public sealed class NotifyCommand<T1, T2, T3> : INotifyCommand<T1, T2, T3>
{
    private event Action<T1, T2, T3>? OnExecuted;

    public void Execute(T1 first, T2 second, T3 third) => OnExecuted?.Invoke(first, second, third);

    public void AddListener(Action<T1, T2, T3> listener)
    {
        OnExecuted -= listener;
        OnExecuted += listener;
    }

    public void RemoveListener(Action<T1, T2, T3> listener) => OnExecuted -= listener;
}

public sealed class NotifyCommand<T1, T2, T3, T4> : INotifyCommand<T1, T2, T3, T4>
{
    private event Action<T1, T2, T3, T4>? OnExecuted;

    public void Execute(T1 first, T2 second, T3 third, T4 fourth) => OnExecuted?.Invoke(first, second, third, fourth);

    public void AddListener(Action<T1, T2, T3, T4> listener)
    {
        OnExecuted -= listener;
        OnExecuted += listener;
    }

    /// <summary>
    /// Needs an equal delegate, so keep the one that was added if it has to be removed later.
    /// </summary>
    public void RemoveListener(Action<T1, T2, T3, T4> listener) => OnExecuted -= listener;
}
