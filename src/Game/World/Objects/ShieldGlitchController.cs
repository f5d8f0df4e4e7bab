namespace Korrin.World;

/// A shield that fails under endless attacks. It flickers for a while and disappears.
public sealed class ShieldGlitchController : SceneComponent
{
    private static readonly NameId ColorId = "Color";

    private ISignalObservable _signalObservable = null!;
    private float _time;
    private bool _isActive;

    public required Renderer Renderer { get; init; }

    /// How visible the shield is over the whole time.
    public Curve GlitchCurve { get; init; } = Curve.Line(0, 1, 1, 0);

    /// Seconds.
    public float Duration { get; init; } = 2;
    public Color InitialColor { get; init; } = Color.White;

    public void Construct(ISignalObservable signalObservable) => _signalObservable = signalObservable;

    protected override void OnCreated() => _signalObservable.Subscribe<StartInfinityWavesSignal>(Begin);

    protected override void OnGone() => _signalObservable.Unsubscribe<StartInfinityWavesSignal>(Begin);

    protected override void OnFrame()
    {
        if (!_isActive)
            return;
        _time += Clock.Delta;
        Renderer.Overrides.Set(ColorId, InitialColor with { A = GlitchCurve.At(_time / Duration) });
        if (_time >= Duration)
            SceneObject.IsActive = false;
    }

    private void Begin() => _isActive = true;
}
