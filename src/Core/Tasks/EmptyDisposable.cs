namespace DefaultUtils;

/// For those who must answer something disposable and have nothing to undo.
public sealed class EmptyDisposable : IDisposable
{
    public void Dispose() { }
}
