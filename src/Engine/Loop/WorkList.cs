namespace Engine.Loop;

/// The active components of a module, in the order in which they were switched on. The list may change while it is enumerated.
internal sealed class WorkList<T>
    where T : SceneComponent
{
    private T?[] _items = new T?[16];
    private int _holes;

    public int Count { get; private set; }

    /// The item at an index; null if it was removed.
    public T? this[int index] => _items[index];

    public void Add(T item)
    {
        if (Count == _items.Length)
            Array.Resize(ref _items, Count * 2);
        _items[Count++] = item;
    }

    public void Remove(T item)
    {
        _items[Array.IndexOf(_items, item, 0, Count)] = null;
        _holes++;
    }

    /// Calls `turn` for each item. An error in one item does not stop the others. Items that are added meanwhile are included.
    public void Each(Action<T> turn)
    {
        if (_holes > 0)
            Close();
        for (var i = 0; i < Count; i++)
        {
            if (_items[i] is not { } item)
                continue;
            try
            {
                turn(item);
            }
            catch (Exception error)
            {
                Current.Log.Error(error, item);
            }
        }
    }

    private void Close()
    {
        var kept = 0;
        for (var i = 0; i < Count; i++)
            if (_items[i] is { } item)
                _items[kept++] = item;
        Array.Clear(_items, kept, Count - kept);
        Count = kept;
        _holes = 0;
    }
}
