namespace DefaultUtils;

/// The way from 0 to 1, cut into segments.
public interface ISplitter
{
    int SplitPointsCount { get; }

    /// One more than points.
    int SegmentCount { get; }
    IReadOnlyList<float> SplitPoints { get; }

    /// From and to; zero for an unknown segment.
    Vector2 GetRange(int elementIndex);

    /// The segment's length.
    float GetWeight(int elementIndex);

    /// Pushes neighbours along.
    void UpdatePointValue(int index, float value);
    void UpdateSize(int newSize);
}
