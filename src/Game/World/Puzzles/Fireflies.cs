namespace Korrin.World;

/// Moves a swarm of fireflies, each at its own speed. Alone they roam; behind a leader they fly in close circles and form a line.
public sealed class Fireflies : SceneComponent
{
    private const float Whirl = 2.6f; // radians a second

    /// Metres a second: random movements, and the greatest speed.
    private const float Flutter = 0.5f;
    private const float Quickest = 16;

    /// Seconds for one flash of a firefly, and for the whole swarm to appear or disappear.
    private const float Blink = 1.7f;
    private const float Fade = 0.9f;
    private const float Dim = 0.8f; // the share of the light that is left when it flickers

    private float _radius;
    private float _wantedRadius;
    private float _gathering;
    private float _brightness;
    private float _wantedBrightness;
    private float _intensity;

    public required ParticleEffect Lights { get; init; }

    /// A light that follows the middle of the swarm.
    public required Light Glow { get; init; }

    /// The share of their way that the slowest and the quickest cover in a second.
    public Interval Haste { get; init; } = new(0.7f, 7);

    /// Changes the radius of the swarm, in metres, within this many seconds.
    public void Spread(float radius, float seconds)
    {
        _wantedRadius = radius;
        if (seconds <= 0)
            _radius = radius;
        else
            _gathering = MathF.Abs(radius - _radius) / seconds;
    }

    public void SoftEnable()
    {
        _brightness = 0;
        _wantedBrightness = 1;
    }

    public void SoftDisable() => _wantedBrightness = 0;

    protected override void OnCreated() => _intensity = Glow.Intensity;

    protected override void OnFrame()
    {
        _radius = float.MoveTowards(_radius, _wantedRadius, _gathering * Clock.Delta);
        _brightness = float.MoveTowards(_brightness, _wantedBrightness, Clock.Delta / Fade);
        var time = (float)(Clock.Now % 4096);
        var lead = Transform.Position;
        var middle = Vector3.Zero;
        var all = Lights.Particles;
        for (var i = 0; i < all.Length; i++)
        {
            ref var fly = ref all[i];
            var luck = i * 0.618034f % 1;
            var other = i * 0.414214f % 1;
            var turn = time * Whirl * (0.6f + 0.8f * other) * (i % 3 == 0 ? -1 : 1) + luck * MathF.Tau;
            var tilt = (other - 0.5f) * 2.4f;
            var orbit = new Vector3(MathF.Sin(turn), MathF.Cos(turn) * tilt, MathF.Cos(turn)) * _radius * (0.5f + luck);
            var way = lead + orbit - fly.Position;
            // They fly in spirals, which are wider the farther they have to go.
            var aside =
                Vector3.Cross(Vector3.Up, way) * (0.55f * MathF.Sin(time * 2.2f + luck * 9))
                + Vector3.Up * (way.Length() * 0.35f * MathF.Cos(time * 1.7f + other * 9));
            var noise = new Vector3(Noise.At(time, i) - 0.5f, Noise.At(time, i + 0.5f) - 0.5f, Noise.At(time + 50, i) - 0.5f) * Flutter;
            fly.Velocity = ((way + aside) * float.Lerp(Haste.Min, Haste.Max, luck * luck) + noise).AtMost(Quickest);
            fly.Color = fly.Color with
            {
                A = _brightness * (0.35f + 0.65f * MathF.Pow(0.5f + 0.5f * MathF.Sin((time / Blink + luck) * MathF.Tau), 2)),
            };
            middle += fly.Position / all.Length;
        }
        if (all.Length > 0)
            Glow.Transform.Position = Vector3.Lerp(middle, lead, 0.5f);
        Glow.Intensity = _intensity * _brightness * float.Lerp(Dim, 1, Noise.At(time * 3, 0));
    }
}
