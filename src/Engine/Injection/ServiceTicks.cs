namespace Engine.Injection;

/// Ticks the services of all started containers, in the order in which they were added.
internal sealed class ServiceTicks
{
    private ITick[] _ticks = [];
    private ILateTick[] _lateTicks = [];

    /// A service that implements both interfaces is in both lists.
    public void Add(IEnumerable<object> services)
    {
        var added = services.ToArray();
        _ticks = [.. _ticks, .. added.OfType<ITick>()];
        _lateTicks = [.. _lateTicks, .. added.OfType<ILateTick>()];
    }

    public void Remove(IEnumerable<object> services)
    {
        var gone = services.ToHashSet(ReferenceEqualityComparer.Instance);
        _ticks = Array.FindAll(_ticks, tick => !gone.Contains(tick));
        _lateTicks = Array.FindAll(_lateTicks, tick => !gone.Contains(tick));
    }

    public void Tick()
    {
        var ticks = _ticks;
        foreach (var service in ticks)
        {
            if (ticks != _ticks && !_ticks.Contains(service))
                continue;
            try
            {
                service.Tick();
                Current.Host.Late?.Done(service);
            }
            catch (Exception error)
            {
                Current.Log.Error(error, service);
            }
        }
    }

    public void LateTick()
    {
        var ticks = _lateTicks;
        foreach (var service in ticks)
        {
            if (ticks != _lateTicks && !_lateTicks.Contains(service))
                continue;
            try
            {
                service.LateTick();
                Current.Host.Late?.Done(service);
            }
            catch (Exception error)
            {
                Current.Log.Error(error, service);
            }
        }
    }
}
