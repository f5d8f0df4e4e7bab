namespace Korrin.Missions;

/// A place in the mark's care: it is marked from `Show` to `Hide`, and a new one takes the place of the old.
public sealed class PointMark(IPointsOfInterestStorage points)
{
    private IPointOfInterest? _shown;

    public bool IsShown => _shown is not null;

    public void Show(IPointOfInterest point)
    {
        Hide();
        points.Add(_shown = point);
    }

    public void Hide()
    {
        points.Remove(_shown);
        _shown = null;
    }
}
