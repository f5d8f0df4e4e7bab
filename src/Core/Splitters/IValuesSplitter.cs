namespace DefaultUtils;

/// A splitter with a value for each segment, so that a longer one is drawn more often.
public interface IValuesSplitter<T> : ISplitter
{
    IReadOnlyList<T> Values { get; }

    /// The value whose segment holds this number from 0 to 1.
    T? GetValueByWeight(float value);
    T? GetRandomValue();

    /// Adds a value, which takes the upper half of a segment.
    void AddValue();
    void InsertValueAt(int index);
    void RemoveValueAt(int index);
}
