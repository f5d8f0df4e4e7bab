namespace DefaultUtils;

/// Runs an action once, when disposed.
public sealed class DisposableAction(Action? disposeAction) : IDisposable
{
    private Action? _disposeAction = disposeAction;

    public void Dispose() => Interlocked.Exchange(ref _disposeAction, null)?.Invoke();
}

/// Runs an action once, when disposed, and passes it a state, so that the action can be static.
public sealed class DisposableAction<T>(T state, Action<T>? disposeAction) : IDisposable
{
    private Action<T>? _disposeAction = disposeAction;

    public void Dispose() => Interlocked.Exchange(ref _disposeAction, null)?.Invoke(state);
}
