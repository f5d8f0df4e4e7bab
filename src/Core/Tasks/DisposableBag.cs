namespace DefaultUtils;

/// Collects what is to be disposed together. A value: keep it in one field and use it there, never copy it.
public struct DisposableBag(int capacity) : IDisposable
{
    private const int FirstSize = 4;

    private IDisposable?[]? _items = new IDisposable?[capacity];
    private int _count;
    private bool _isDisposed;

    /// Disposed at once when the bag already is.
    public void Add(IDisposable item)
    {
        if (_isDisposed)
        {
            item.Dispose();
            return;
        }
        if (_items is null || _items.Length == _count) Array.Resize(ref _items, Math.Max(_count * 2, FirstSize));
        _items[_count++] = item;
    }

    /// Disposes all in the order they came. The bag can be filled again.
    public void Clear()
    {
        for (var i = 0; i < _count; i++) _items?[i]?.Dispose();
        _items = null;
        _count = 0;
    }

    public void Dispose()
    {
        Clear();
        _isDisposed = true;
    }
}
