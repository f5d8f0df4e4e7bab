namespace Korrin.Visuals;

/// Lets a flat sign or a light swell and fade once each time it is switched on, or again and again.
public sealed class EffectPulse : SceneComponent
{
    private float _passed;
    private float _brightness;
    private Vector3 _size;
    private Billboard? _sign;
    private Light? _light;

    public float Seconds { get; set; } = 0.3f;
    public bool Loops { get; init; }

    /// The caller who shows the effect sets how long the pulse takes.
    public bool IsTimedFromOutside { get; init; }

    /// The size, as a share of the usual one, over the pulse from 0 to 1.
    public Curve Size { get; init; } = Curve.Constant(1);

    /// The axes along which it swells.
    public Vector3 Axes { get; init; } = Vector3.One;

    /// The colour over the pulse from 0 to 1; null keeps the usual one.
    public Gradient? Colors { get; init; }

    /// The share of the light's usual strength, over the pulse from 0 to 1.
    public Curve Strength { get; init; } = Curve.Line(0, 1, 1, 0);

    /// Plays from the beginning.
    public void Play(float seconds)
    {
        Seconds = seconds;
        _passed = 0;
        Show(0);
    }

    protected override void OnCreated()
    {
        _sign = Find<Billboard>();
        _light = Find<Light>();
        _brightness = _light?.Intensity ?? 0;
        _size = Transform.LocalScale;
    }

    protected override void OnEnabled()
    {
        _passed = 0;
        Show(0);
    }

    protected override void OnFrame()
    {
        if (_passed >= Seconds && !Loops)
            return;
        _passed += Clock.Delta;
        if (Loops)
            _passed %= Seconds;
        Show(Math.Min(1, _passed / Seconds));
    }

    private void Show(float share)
    {
        if (_light is not null)
        {
            _light.Intensity = _brightness * Strength.At(share);
            return;
        }
        Transform.LocalScale = _size * (Vector3.One + Axes * (Size.At(share) - 1));
        if (Colors is not null)
            _sign?.Color = Colors.At(share);
    }
}
