namespace Korrin.Missions;

/// Marks one place from `Show` to `Hide`. A new place replaces the old one.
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
