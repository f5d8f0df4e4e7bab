using System.Collections;

namespace Korrin.Common.Metagame.Configuration.Data;

/// A document that is simply a list.
public abstract class ListConfigAsset<T> : Asset, IList<T>, IReadOnlyList<T>
{
    private readonly List<T> _items = [];

    public int Count => _items.Count;
    public bool IsReadOnly => false;
    public T this[int index] { get => _items[index]; set => _items[index] = value; }

    public void Add(T item) => _items.Add(item);
    public void AddRange(IEnumerable<T> collection) => _items.AddRange(collection);
    public void Insert(int index, T item) => _items.Insert(index, item);
    public bool Remove(T item) => _items.Remove(item);
    public void RemoveAt(int index) => _items.RemoveAt(index);
    public int RemoveAll(Predicate<T> match) => _items.RemoveAll(match);
    public void Clear() => _items.Clear();

    public bool Contains(T item) => _items.Contains(item);
    public int IndexOf(T item) => _items.IndexOf(item);
    public void CopyTo(T[] array, int arrayIndex) => _items.CopyTo(array, arrayIndex);

    public IEnumerator<T> GetEnumerator() => _items.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
