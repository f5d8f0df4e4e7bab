namespace Engine.Animation;

/// The working components of a module, in the order in which they were switched on. May change while somebody walks it by number.
internal sealed class WorkList<T> where T : class
{
    private T?[] _items = new T?[16];
    private int _holes;

    public int Count { get; private set; }
    /// None where one has left.
    public T? this[int index] => _items[index];

    public void Add(T item)
    {
        if (Count == _items.Length) Array.Resize(ref _items, Count * 2);
        _items[Count++] = item;
    }

    public void Remove(T item)
    {
        _items[Array.IndexOf(_items, item, 0, Count)] = null;
        _holes++;
    }

    /// Call this before a walk, never during one.
    public void Close()
    {
        if (_holes == 0) return;
        var kept = 0;
        for (var i = 0; i < Count; i++)
            if (_items[i] is { } item) _items[kept++] = item;
        Array.Clear(_items, kept, Count - kept);
        (Count, _holes) = (kept, 0);
    }
}
