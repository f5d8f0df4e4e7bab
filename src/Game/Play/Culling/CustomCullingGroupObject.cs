namespace Korrin.Session;

/// A prop that need not run all the time. Its kinds say what rests.
public abstract class CustomCullingGroupObject : SceneComponent
{
    private CustomCullingGroupService? _service;
    private int _version;
    private bool _isSeenOrNear;

    /// Metres at which it rests, at the usual quality.
    public float CullDistance { get; init; } = 50;

    /// Of the room that it fills.
    public float Radius { get; init; } = 1;
    public bool IsDynamic { get; init; }

    public void Construct(CustomCullingGroupService service)
    {
        _service = service;
        _version = Transform.Version;
        service.Register(this);
    }

    /// Came into the picture, or left it.
    public virtual void HandleCullingStateChanged(bool isVisible) { }

    /// Came nearer, or went further away.
    public virtual void HandleCullingStateChanged(int distanceBand) { }

    internal void Tell(VisibilityChange change)
    {
        _isSeenOrNear = true;
        if (change.IsVisible != change.WasVisible)
            HandleCullingStateChanged(change.IsVisible);
        if (change.Band != change.OldBand)
            HandleCullingStateChanged(change.Band);
    }

    /// Since it was asked last.
    public bool HasMoved()
    {
        var before = _version;
        _version = Transform.Version;
        return before != _version;
    }

    /// Nobody is told about what is far away from the beginning.
    protected override void OnStarted()
    {
        if (_isSeenOrNear)
            return;
        HandleCullingStateChanged(false);
        HandleCullingStateChanged(int.MaxValue);
    }

    protected bool IsNear(int distanceBand) => _service!.BandIndexForDistance(CullDistance) >= distanceBand;

    protected override void OnGone() => _service?.UnRegister(this);
}
