namespace Korrin.Session;

/// A prop that need not run all the time. Its kinds say what rests.
public abstract class CustomCullingGroupObject : SceneComponent
{
    private ICustomCullingGroupService? _service;
    private int _version;

    /// Metres at which it rests, at the usual quality.
    public float CullDistance { get; init; } = 50;
    /// Of the room that it fills.
    public float Radius { get; init; } = 1;
    public bool IsDynamic { get; init; }

    public void Construct(ICustomCullingGroupService service)
    {
        _service = service;
        _version = Transform.Version;
        service.Register(this);
    }

    /// Came into the picture, or left it.
    public virtual void HandleCullingStateChanged(bool isVisible) { }
    /// Came nearer, or went further away.
    public virtual void HandleCullingStateChanged(int distanceBand) { }

    /// Since it was asked last.
    public bool HasMoved()
    {
        var before = _version;
        _version = Transform.Version;
        return before != _version;
    }

    protected bool IsNear(int distanceBand) => _service!.BandIndexForDistance(CullDistance) >= distanceBand;
    protected override void OnGone() => _service?.UnRegister(this);
}
