/*
 * Pairs segments with values, so that an even random number draws each value in proportion to its
 * segment's length. Inserting, removing and resizing change the points and the values together, to
 * keep one value more than there are points.
 */
namespace DefaultUtils;

/// A value for each segment of a splitter.
public class ValuesSplitter<T> : Splitter, IValuesSplitter<T>
{
    /// <summary>
    /// Starts with one value, for the single segment that an empty point list leaves.
    /// </summary>
    private readonly List<T> _values = [default!];

    public IReadOnlyList<T> Values
    {
        get => _values;
        init => _values = [.. value];
    }

    public T? GetValueByWeight(float value) => SplitterUtility.GetValueByWeight(Points, _values, value);

    public T? GetRandomValue() => GetValueByWeight(Dice.NextSingle());

    /// <summary>
    /// The last segment is halved: the first call on a new splitter adds the point 0.5 and a second
    /// value.
    /// </summary>
    public void AddValue() => InsertValueAt(_values.Count);

    public void InsertValueAt(int index) => SplitterUtility.InsertValueAt(Points, _values, index);

    public void RemoveValueAt(int index) => SplitterUtility.RemoveValueAt(Points, _values, index);

    public override void UpdateSize(int newSize)
    {
        base.UpdateSize(newSize);
        // The size counts points, so 3 points need 4 values.
        SplitterUtility.ResizeValues(_values, newSize + 1);
    }
}
