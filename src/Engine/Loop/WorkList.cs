namespace Engine.Loop;

/// The working components of a module, in the order in which they were switched on. May change while it is walked.
internal sealed class WorkList<T>
    where T : SceneComponent
{
    private T?[] _items = new T?[16];
    private int _holes;

    public int Count { get; private set; }

    /// The item at a place; none where one has left.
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

    /// Gives each item its turn. An error in one keeps no other from it. An item that is switched on meanwhile has its turn too.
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
