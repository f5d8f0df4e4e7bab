namespace DefaultUtils;

/// What all splitters do with their points and values.
public static class SplitterUtility
{
    /// The segment that a number lies in. A point belongs to the segment below it.
    public static int GetIndexFromWeight(IReadOnlyList<float> splitPoints, float value)
    {
        var index = 0;
        while (index < splitPoints.Count && value.Clamped01 > splitPoints[index])
            index++;
        return index;
    }

    public static T? GetValueByWeight<T>(IReadOnlyList<float> splitPoints, IReadOnlyList<T> values, float value) =>
        values.Count == 0 ? default : values[Math.Min(GetIndexFromWeight(splitPoints, value), values.Count - 1)];

    public static Vector2 GetRange(IReadOnlyList<float> splitPoints, int elementIndex) =>
        elementIndex < 0 || elementIndex > splitPoints.Count
            ? Vector2.Zero
            : new(elementIndex == 0 ? 0 : splitPoints[elementIndex - 1], elementIndex == splitPoints.Count ? 1 : splitPoints[elementIndex]);

    public static void UpdatePointValue(List<float> splitPoints, int index, float value)
    {
        if (index < 0 || index >= splitPoints.Count)
            return;
        value = value.Clamped01;
        for (var i = 0; i < splitPoints.Count; i++)
            splitPoints[i] =
                i < index ? MathF.Min(splitPoints[i], value)
                : i > index ? MathF.Max(splitPoints[i], value)
                : value;
    }

    /// Changes the number of points; new ones divide the rest of the range evenly.
    public static void ResizeSplitPoints(List<float> splitPoints, int newSize)
    {
        newSize = Math.Max(newSize, 0);
        if (newSize < splitPoints.Count)
            splitPoints.RemoveRange(newSize, splitPoints.Count - newSize);
        var last = splitPoints.Count > 0 ? splitPoints[^1] : 0;
        var step = (1 - last) / (newSize - splitPoints.Count + 1);
        for (var i = 1; splitPoints.Count < newSize; i++)
            splitPoints.Add(last + step * i);
    }

    /// Changes the number of values, of which at least one is left.
    public static void ResizeValues<T>(List<T> values, int targetCount)
    {
        targetCount = Math.Max(targetCount, 1);
        while (values.Count < targetCount)
            values.Add(default!);
        values.RemoveRange(targetCount, values.Count - targetCount);
    }

    public static void InsertValueAt<T>(List<float> splitPoints, List<T> values, int index)
    {
        if (values.Count == 0)
        {
            values.Add(default!);
            return;
        }
        index = Math.Clamp(index, 0, values.Count);
        var segment = Math.Min(index, values.Count - 1);
        var range = GetRange(splitPoints, segment);
        splitPoints.Insert(segment, (range.X + range.Y) / 2);
        values.Insert(segment + 1, default!);
    }

    /// Removes a value. The next segment takes its place over; the last one's goes to the segment before it.
    public static void RemoveValueAt<T>(List<float> splitPoints, List<T> values, int index)
    {
        if (values.Count <= 1)
            return;
        index = Math.Clamp(index, 0, values.Count - 1);
        if (splitPoints.Count > 0)
            splitPoints.RemoveAt(Math.Min(index, splitPoints.Count - 1));
        values.RemoveAt(index);
        ResizeValues(values, splitPoints.Count + 1);
    }
}
