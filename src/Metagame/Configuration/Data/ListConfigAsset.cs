using System.Collections;

namespace Korrin.Common.Metagame.Configuration.Data;

/// An asset that is a list and is written as one. As a document of its own it has the list as its "items".
public abstract class ListConfigAsset<T> : Asset, IList<T>, IReadOnlyList<T>
{
    public List<T> Items { get; init; } = [];

    public int Count => Items.Count;
    public bool IsReadOnly => false;
    public T this[int index]
    {
        get => Items[index];
        set => Items[index] = value;
    }

    public void Add(T item) => Items.Add(item);

    public void AddRange(IEnumerable<T> collection) => Items.AddRange(collection);

    public void Insert(int index, T item) => Items.Insert(index, item);

    public bool Remove(T item) => Items.Remove(item);

    public void RemoveAt(int index) => Items.RemoveAt(index);

    public int RemoveAll(Predicate<T> match) => Items.RemoveAll(match);

    public void Clear() => Items.Clear();

    public bool Contains(T item) => Items.Contains(item);

    public int IndexOf(T item) => Items.IndexOf(item);

    public void CopyTo(T[] array, int arrayIndex) => Items.CopyTo(array, arrayIndex);

    public IEnumerator<T> GetEnumerator() => Items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
