/*
 * Keeps the points that cut the range and leaves the arithmetic on them to SplitterUtility.
 * Subclasses share the Points list, so that they can change it together with data of their own.
 */
namespace DefaultUtils;

/// The range from 0 to 1, cut at rising points.
public class Splitter : Asset, ISplitter
{
    private protected readonly List<float> Points = [];

    public IReadOnlyList<float> SplitPoints
    {
        get => Points;
        // Copied as given, neither sorted nor clamped, so the caller must pass rising points
        // between 0 and 1.
        init => Points = [.. value];
    }

    public int SplitPointsCount => Points.Count;
    public int SegmentCount => Points.Count + 1;

    public Vector2 GetRange(int elementIndex) => SplitterUtility.GetRange(Points, elementIndex);

    public float GetWeight(int elementIndex)
    {
        // With points 0.2 and 0.5, segment 1 runs from 0.2 to 0.5 and weighs 0.3; an unknown
        // segment weighs 0.
        var range = GetRange(elementIndex);
        return range.Y - range.X;
    }

    public void UpdatePointValue(int index, float value) => SplitterUtility.UpdatePointValue(Points, index, value);

    public virtual void UpdateSize(int newSize) => SplitterUtility.ResizeSplitPoints(Points, newSize);
}
