namespace Korrin.Visuals;

/// Lets an upright effect fade while it hides the hero, so that a fight within it is seen. In the close-up of a big finish it disappears.
public sealed class FadesBeforeHero : SceneComponent
{
    private static readonly NameId Opacity = "Opacity";

    /// Metres from the hero within which it disappears in a close-up.
    private const float Beside = 5;

    private ICameraManager? _cameraManager;
    private MeshRenderer[] _renderers = [];
    private float _opacity = 1;

    /// Metres around its axis that it covers.
    public float Radius { get; init; } = 1;

    /// The opacity that is left while it hides the hero.
    public float Least { get; init; } = 0.2f;

    /// Seconds until it has faded, or is whole again.
    public float Seconds { get; init; } = 0.25f;

    public void Construct(ICameraManager cameraManager) => _cameraManager = cameraManager;

    protected override void OnCreated() => _renderers = [.. FindAll<MeshRenderer>(In.AllChildren)];

    private float Wanted =>
        IsInCloseUp ? 0
        : HidesHero() ? Least
        : 1;
    private bool IsInCloseUp =>
        _cameraManager?.MainCamera is { InSight: { } hero } camera
        && camera.Find<CameraRig>()?.Live?.Find<SafeFatalityCameraController>() is not null
        && Vector3.Distance(Transform.Position, hero) < Beside;

    protected override void OnEnabled() => Show(Wanted);

    protected override void OnFrame() => Show(float.MoveTowards(_opacity, Wanted, Clock.Delta / Seconds));

    private bool HidesHero()
    {
        if (_cameraManager?.MainCamera is not { InSight: { } hero, Transform.Position: var eye })
            return false;
        var way = (hero - eye).Flat;
        var here = (Transform.Position - eye).Flat;
        var along = (Vector3.Dot(here, way) / MathF.Max(way.LengthSquared(), 0.01f)).Clamped01;
        return Vector3.Distance(here, way * along) < Radius * Transform.LocalScale.X;
    }

    private void Show(float opacity)
    {
        _opacity = opacity;
        foreach (var renderer in _renderers)
            renderer.Overrides.Set(Opacity, opacity);
    }
}
