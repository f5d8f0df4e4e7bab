namespace DefaultUtils;

/// The objects that are called. Additions and removals wait for the next pass, so that a call may add and remove objects.
internal sealed class UpdateRegistry<T>(int capacity, Action<T, float> call)
    where T : class
{
    private readonly List<T> _active = new(capacity);
    private readonly List<T> _toAdd = new(capacity);
    private readonly List<T> _toRemove = new(capacity);

    public int Count => _active.Count;

    /// Adds an item. Of an addition and a removal in the same frame the later one counts.
    public void Add(T item) => AddToFirstRemoveFromSecond(item, _toAdd, _toRemove);

    public void Remove(T item) => AddToFirstRemoveFromSecond(item, _toRemove, _toAdd);

    public void Merge()
    {
        foreach (var item in _toAdd)
            if (!_active.Contains(item))
                _active.Add(item);
        _toAdd.Clear();
        foreach (var item in _toRemove)
            _active.Remove(item);
        _toRemove.Clear();
    }

    /// Calls all items, the one that was added last first.
    public void CallAll(float deltaTime)
    {
        for (var i = _active.Count - 1; i >= 0; i--)
            Call(i, deltaTime);
    }

    public void Call(int index, float deltaTime)
    {
        var item = _active[index];
        try
        {
            call(item, deltaTime);
        }
        catch (Exception error)
        {
            // An error in one item must not stop the others.
            Log.Error(error, item);
        }
    }

    private static void AddToFirstRemoveFromSecond(T item, List<T> first, List<T> second)
    {
        first.Add(item);
        second.Remove(item);
    }
}
