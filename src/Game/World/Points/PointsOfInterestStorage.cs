using R3;

namespace Korrin.World;

/// All points that are marked in the world now.
public interface IPointsOfInterestStorage
{
    IReadOnlyCollection<IPointOfInterest> GetAll();

    /// Adds a point. Adding it again changes nothing.
    void Add(IPointOfInterest? point);
    void Remove(IPointOfInterest? point);
}

public sealed class PointsOfInterestStorage(IPointOfInterestMediatorFactory factory) : IPointsOfInterestStorage, IDisposable
{
    private readonly Dictionary<IPointOfInterest, IDisposable> _pointSet = [];

    public IReadOnlyCollection<IPointOfInterest> GetAll() => _pointSet.Keys;

    public void Add(IPointOfInterest? point)
    {
        if (point is not null && !_pointSet.ContainsKey(point))
            _pointSet.Add(point, factory.Create(point));
    }

    public void Remove(IPointOfInterest? point)
    {
        if (point is not null && _pointSet.Remove(point, out var mark))
            mark.Dispose();
    }

    public void Dispose()
    {
        foreach (var mark in _pointSet.Values)
            mark.Dispose();
        _pointSet.Clear();
    }
}

public interface IPointOfInterestVisibilityService
{
    ReadOnlyReactiveProperty<bool> IsVisible { get; }

    /// Hides all points until ShowAll was called as many times.
    void HideAll();
    void ShowAll();
}

public sealed class PointOfInterestVisibilityService : IPointOfInterestVisibilityService
{
    private readonly ReactiveProperty<bool> _isVisible = new(true);
    private int _hideRequests;

    public ReadOnlyReactiveProperty<bool> IsVisible => _isVisible;

    public void HideAll() => Change(1);

    public void ShowAll() => Change(-1);

    private void Change(int requests)
    {
        _hideRequests = Math.Max(_hideRequests + requests, 0);
        _isVisible.Value = _hideRequests == 0;
    }
}
