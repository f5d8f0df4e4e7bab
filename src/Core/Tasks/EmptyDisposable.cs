namespace DefaultUtils;

/// For methods that must return something disposable and have nothing to undo.
public sealed class EmptyDisposable : IDisposable
{
    public void Dispose() { }
}
