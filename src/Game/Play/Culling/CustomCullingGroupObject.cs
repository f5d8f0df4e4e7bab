namespace Korrin.Session;

/// A prop that need not run all the time. Its kinds say what rests.
public abstract class CustomCullingGroupObject : SceneComponent
{
    private CustomCullingGroupService? _service;
    private int _version;
    private bool _isSeenOrNear;

    /// Metres at which it rests, at the usual quality.
    public float CullDistance { get; init; } = 50;

    /// Metres around it that the prop fills.
    public float Radius { get; init; } = 1;
    public bool IsDynamic { get; init; }

    public void Construct(CustomCullingGroupService service)
    {
        _service = service;
        _version = Transform.Version;
        service.Register(this);
    }

    /// The prop came into the picture, or left it.
    public virtual void HandleCullingStateChanged(bool isVisible) { }

    /// The prop came nearer, or went further away.
    public virtual void HandleCullingStateChanged(int distanceBand) { }

    internal void Tell(VisibilityChange change)
    {
        _isSeenOrNear = true;
        if (change.IsVisible != change.WasVisible)
            HandleCullingStateChanged(change.IsVisible);
        if (change.Band != change.OldBand)
            HandleCullingStateChanged(change.Band);
    }

    /// True when the prop has moved since this was asked last.
    public bool HasMoved()
    {
        var before = _version;
        _version = Transform.Version;
        return before != _version;
    }

    /// A prop that is far away from the beginning is told so here: it hears only of changes. Where nobody watches props, none rests.
    protected override void OnStarted()
    {
        if (_isSeenOrNear || _service is null)
            return;
        HandleCullingStateChanged(false);
        HandleCullingStateChanged(int.MaxValue);
    }

    protected bool IsNear(int distanceBand) => _service!.BandIndexForDistance(CullDistance) >= distanceBand;

    protected override void OnGone() => _service?.UnRegister(this);
}
