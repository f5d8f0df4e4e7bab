namespace Korrin.Missions.Campaign;

/// The marks of one stage's phases. Marks of side missions look different from those of the story, because both can be visible.
public sealed class StageMarks(IPointsOfInterestStorage points, bool isBesideStory) : IPointsOfInterestStorage
{
    private readonly List<IPointOfInterest> _own = [];

    public IReadOnlyCollection<IPointOfInterest> GetAll() => points.GetAll();

    public void Add(IPointOfInterest? point)
    {
        if (point is null)
            return;
        (point as AbstractMissionPointOfInterest)?.IsBesideStory = isBesideStory;
        _own.Add(point);
        points.Add(point);
    }

    public void Remove(IPointOfInterest? point)
    {
        if (point is null)
            return;
        _own.Remove(point);
        points.Remove(point);
    }

    /// The nearest mark.
    public Vector3? FindNearest(Vector3 from) =>
        _own.Select(point => (Vector3?)point.PositionProvider.Position).MinBy(place => Vector3.Distance(place!.Value, from));
}
