using System.Collections;
using R3;

namespace Engine.Reactive;

/// A list with a stream for each kind of change. New subscribers don't get the existing items.
public sealed class ReactiveList<T> : IReadOnlyList<T>
{
    private readonly List<T> _items = [];
    private readonly Subject<ListChange<T>> _added = new();
    private readonly Subject<ListChange<T>> _removed = new();
    private readonly Subject<ListChange<T>> _moved = new();

    public Observable<ListChange<T>> Added => _added;
    public Observable<ListChange<T>> Removed => _removed;

    /// Items that were moved. They don't appear as removed and added.
    public Observable<ListChange<T>> Moved => _moved;

    public int Count => _items.Count;

    /// The item at an index. Setting it reports the old item as removed, then the new one as added.
    public T this[int index]
    {
        get => _items[index];
        set
        {
            var old = _items[index];
            _items[index] = value;
            _removed.OnNext(new(old, index, index));
            _added.OnNext(new(value, index, index));
        }
    }

    public void Add(T item) => Insert(_items.Count, item);

    public void Insert(int index, T item)
    {
        _items.Insert(index, item);
        _added.OnNext(new(item, index, index));
    }

    public bool Remove(T item)
    {
        var index = _items.IndexOf(item);
        if (index < 0)
            return false;
        RemoveAt(index);
        return true;
    }

    public void RemoveAt(int index)
    {
        var item = _items[index];
        _items.RemoveAt(index);
        _removed.OnNext(new(item, index, index));
    }

    public void Move(int from, int to)
    {
        if (from == to)
            return;
        var item = _items[from];
        _items.RemoveAt(from);
        _items.Insert(to, item);
        _moved.OnNext(new(item, to, from));
    }

    /// Removes the items one by one, the last first, and reports each.
    public void Clear()
    {
        while (_items.Count > 0)
            RemoveAt(_items.Count - 1);
    }

    public List<T>.Enumerator GetEnumerator() => _items.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
