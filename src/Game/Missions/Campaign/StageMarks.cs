namespace Korrin.Missions.Campaign;

/// The marks that the phases of one stage put up. Those of a job or a favour stand beside the story's, and must not look the same.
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

    /// The one that is reached first.
    public Vector3? FindNearest(Vector3 from) =>
        _own.Select(point => (Vector3?)point.PositionProvider.Position).MinBy(place => Vector3.Distance(place!.Value, from));
}
