namespace Korrin.Session;

/// A prop that is simulated only when it is near or visible. The derived classes decide which part stops.
public abstract class CustomCullingGroupObject : SceneComponent
{
    private CustomCullingGroupService? _service;
    private int _version;
    private bool _isSeenOrNear;

    /// Metres from which on the prop is culled, at the standard quality.
    public float CullDistance { get; init; } = 50;

    /// The prop's radius in metres.
    public float Radius { get; init; } = 1;
    public bool IsDynamic { get; init; }

    public void Construct(CustomCullingGroupService service)
    {
        _service = service;
        _version = Transform.Version;
        service.Register(this);
    }

    /// Called when the prop enters or leaves the picture.
    public virtual void HandleCullingStateChanged(bool isVisible) { }

    /// Called when the prop changes to a nearer or farther distance band.
    public virtual void HandleCullingStateChanged(int distanceBand) { }

    internal void Tell(VisibilityChange change)
    {
        _isSeenOrNear = true;
        if (change.IsVisible != change.WasVisible)
            HandleCullingStateChanged(change.IsVisible);
        if (change.Band != change.OldBand)
            HandleCullingStateChanged(change.Band);
    }

    /// True when the prop has moved since the last call.
    public bool HasMoved()
    {
        var before = _version;
        _version = Transform.Version;
        return before != _version;
    }

    /// Props are constructed before their scene puts them in their place. The service reports only changes. A prop that is far away from
    /// the beginning is therefore culled here. Without the service, nothing is culled.
    protected override void OnStarted()
    {
        _service?.Place(this);
        if (_isSeenOrNear || _service is null)
            return;
        HandleCullingStateChanged(false);
        HandleCullingStateChanged(int.MaxValue);
    }

    protected bool IsNear(int distanceBand) => _service!.BandIndexForDistance(CullDistance) >= distanceBand;

    protected override void OnGone() => _service?.UnRegister(this);
}
