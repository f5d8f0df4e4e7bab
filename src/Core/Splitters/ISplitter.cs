namespace DefaultUtils;

/// The range from 0 to 1, cut into segments.
public interface ISplitter
{
    int SplitPointsCount { get; }

    /// The number of segments: one more than there are points.
    int SegmentCount { get; }
    IReadOnlyList<float> SplitPoints { get; }

    /// Where a segment begins and ends; zero for an unknown one.
    Vector2 GetRange(int elementIndex);

    /// The segment's length.
    float GetWeight(int elementIndex);

    /// Moves a point and pushes its neighbours along.
    void UpdatePointValue(int index, float value);
    void UpdateSize(int newSize);
}
