using System.Collections;

namespace Engine.Scenes;

/// The children of one parent, in order. Changes don't affect a running enumeration.
internal sealed class Siblings : IReadOnlyList<SceneObject>
{
    private Transform[] _items = [];

    /// Whether an enumeration may still read the array. Removing or moving an item then needs a new array.
    private bool _isLent;

    public int Count { get; private set; }
    public Transform this[int index] =>
        index < Count ? _items[index] : throw new ArgumentOutOfRangeException(nameof(index), index, $"There are {Count}.");
    SceneObject IReadOnlyList<SceneObject>.this[int index] => this[index].SceneObject;

    /// The present items, for short loops during which nothing is added or removed.
    public ReadOnlySpan<Transform> Now => _items.AsSpan(0, Count);

    public ChildList Lend()
    {
        _isLent = true;
        return new(_items, Count);
    }

    /// The index of an item. Searched from the end, because most removed items were added recently.
    public int IndexOf(Transform item) => Count == 0 ? -1 : Array.LastIndexOf(_items, item, Count - 1, Count);

    public void Add(Transform item)
    {
        // The array may be in use by an enumeration, but that never reads beyond its first count.
        if (Count == _items.Length)
            Renew(Math.Max(4, Count * 2));
        _items[Count++] = item;
    }

    public void Remove(Transform item)
    {
        var index = IndexOf(item);
        if (index < 0)
            return;
        if (_isLent)
            Renew(_items.Length);
        Count--;
        Array.Copy(_items, index + 1, _items, index, Count - index);
        _items[Count] = null!;
    }

    public void Move(Transform item, int to)
    {
        var from = IndexOf(item);
        to = Math.Clamp(to, 0, Count - 1);
        if (from < 0 || from == to)
            return;
        if (_isLent)
            Renew(_items.Length);
        if (from < to)
            Array.Copy(_items, from + 1, _items, from, to - from);
        else
            Array.Copy(_items, to, _items, to + 1, from - to);
        _items[to] = item;
    }

    private void Renew(int length)
    {
        var items = new Transform[length];
        Array.Copy(_items, items, Count);
        _items = items;
        _isLent = false;
    }

    public IEnumerator<SceneObject> GetEnumerator()
    {
        foreach (var item in Lend())
            yield return item.SceneObject;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
