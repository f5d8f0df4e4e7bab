using Newtonsoft.Json;

namespace Korrin.World;

/// A target for zips. With a sphere collider it is a single point; on any other shape the point nearest to the aim counts.
public sealed class WebHandle : SceneComponent, IWebHandle
{
    private IWebHandlesProvider? _provider;

    /// The collider that threads attach to; null: the collider on its own object.
    public Collider? Collider { get; set; }
    public bool IsAvailableForZipping { get; set; } = true;

    /// Has no effect: swings do not need handles.
    public bool IsAvailableForSwinging { get; set; }
    public bool IsEnemy { get; init; }
    public WebHandleType Type { get; set; }

    /// Metres added to the distance off the aim. Positive values make the handle less attractive, negative ones more.
    public float ExtraCompensation { get; init; }

    [JsonIgnore]
    public bool IsFixed { get; private set; }

    [JsonIgnore]
    public Vector3 Position => Transform.Position;

    /// The radius of a fixed handle.
    [JsonIgnore]
    public float Radius => IsFixed ? Collider!.Shape.Radius * Transform.Scale.X : 0;

    public void Construct(IWebHandlesProvider provider)
    {
        _provider = provider;
        if (IsEnemy)
            Type = WebHandleType.Enemy;
        if (IsWorking)
            provider.Add(this);
    }

    protected override void OnCreated()
    {
        Collider ??= Get<Collider>();
        IsFixed = Collider.Shape.Kind == ShapeKind.Sphere;
    }

    protected override void OnEnabled() => _provider?.Add(this);

    protected override void OnDisabled() => _provider?.Remove(this);
}
