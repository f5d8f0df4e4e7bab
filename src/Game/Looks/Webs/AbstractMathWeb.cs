/*
 * Draws a strand as a ribbon whose points lie on a straight line and are pushed off it by two
 * waves, one upwards and one to the side. The derived class keeps the ends, the clock and the
 * state, and calls `Draw` with them. `Draw` first sets the directions, the fade and the width, and
 * then asks `PointAt` for each point, so `PointAt` relies on what the latest `Draw` left in the
 * fields. Each change of `State` rolls new waves.
 */
using Newtonsoft.Json;

namespace Korrin.Visuals;

/// The shape of a strand: a line between two points that swings in two waves. Nothing is simulated; every frame works it out anew.
public abstract class AbstractMathWeb : SceneComponent, IWebRenderer
{
    /// Waves below this height are not seen.
    private const float LeastAmplitude = 0.05f;

    private Vector3 _aside;
    private Vector3 _upwards;
    private bool _upIsShifted;
    private bool _asideIsShifted;
    private float _noise;
    private float _waveAmplitude;

    public event Action? OnSpawnComplete;
    public event Action? OnDestroyed;

    public Ribbon? Line { get; init; }

    /// After its arrival the strand gets narrower: the share of its width that is left, and the seconds until then.
    public float ScaleWidth { get; init; } = 0.8f;
    public float ScaleWidthDuration { get; init; } = 0.3f;
    public WebConeEffect? WebCone { get; init; }

    [JsonIgnore]
    public abstract IMathWebData? Data { get; set; }

    /// A strand that comes and one that goes use different waves.
    [JsonIgnore]
    public WebState State
    {
        get;
        protected set
        {
            if (field == value)
                return;
            // Reached only on a real change, so setting the same state again leaves the waves as
            // they are.
            GenerateNoise();
            field = value;
        }
    }

    /// <summary>
    /// Set by `Draw` while the strand comes or goes. While it holds, the last value from its
    /// arrival stays in force.
    /// </summary>
    protected float AmplitudeFadeFactor { get; set; }
    protected bool IsRenderBlocked => Data is null || State == WebState.None;

    public abstract void Shoot(Transform? from, Transform? to);
    public abstract void Shoot(Transform? from, Vector3 to);
    public abstract void SetTargetConstraint(Transform? targetTransform);
    public abstract void Despawn(bool detachStart, bool detachFinish);
    public abstract void Destroy(float duration);
    public abstract void Destroy();

    protected void NotifyOnSpawnComplete() => OnSpawnComplete?.Invoke();

    protected void NotifyOnWebDestroyed() => OnDestroyed?.Invoke();

    /// Where the strand ends and its cone begins.
    protected Vector3 BeforeCone(Vector3 start, Vector3 finish) =>
        WebCone is null ? finish : finish - (finish - start).Normalized * WebCone.Height;

    protected void Draw(float progress, float stateDuration, Vector3 start, Vector3 finish)
    {
        if (Line is null || Data is not { } data || State == WebState.None)
            return;
        var way = (finish - start).Normalized;
        // Level and at right angles to the strand. This and `_upwards` are as long as the level
        // part of `way`, so the waves get lower the steeper the strand is, and vanish on a
        // vertical one.
        _aside = new(way.Z, 0, -way.X);
        _upwards = Vector3.Cross(way, _aside);
        switch (State)
        {
            case WebState.Spawn:
                AmplitudeFadeFactor = data.SpawnFadeFactor.At(progress);
                // The left side is the seconds until arrival: at 0.75 of 0.4 seconds, 0.1 are
                // left, and a cone that needs 0.1 starts now. The condition also holds in the
                // later frames of the flight.
                if (WebCone is { } cone && (1 - progress) * stateDuration <= cone.AnimationDuration)
                    cone.SpawnAnimation();
                Show(data, alpha: progress, narrowing: 0);
                break;
            // Here `progress` runs from 1 down to 0, so the strand fades out while its width grows
            // back from the narrowed to the full one.
            case WebState.Destroy:
                AmplitudeFadeFactor = data.SpawnFadeFactor.At(1 - progress);
                Show(data, alpha: progress, narrowing: progress);
                break;
            default:
                Show(data, alpha: 1, narrowing: progress);
                break;
        }

        // A density of 2 over 10 metres gives 10 points, at shares 0 to 0.9. Fractions are cut
        // off, and with fewer than 2 points none is set.
        var count = Line.Count = (int)(data.PointsDensity * Vector3.Distance(start, finish) * 0.5f);
        if (count >= 2)
            for (var i = 0; i < count; i++)
                Line.SetPoint(i, PointAt((float)i / count, start, finish));
        if (count > 0)
            WebCone?.SetPosition(PointAt(0, finish, start), finish - start);
    }

    protected void Hide() => Line?.Overrides.Set("Color", Color.White with { A = 0 });

    /// The point of the strand at a share of its way.
    protected Vector3 PointAt(float share, Vector3 start, Vector3 finish)
    {
        var data = Data!;
        var point = Vector3.Lerp(start, finish, Math.Clamp(share, 0, 1));
        var amplitude = _waveAmplitude * AmplitudeFadeFactor;
        if (amplitude <= LeastAmplitude)
            return point;
        // The phase counts metres from `finish`, so the waves travel with the tip while the strand
        // flies. With a `WaveFrequency` of 2, a fade of 1 and no noise, 2 metres make a turn of
        // pi, which is half a wave.
        var turn = (Vector3.Distance(point, finish) + _noise) / (data.WaveFrequency * data.WaveFrequencyFadeFactor.At(share)) * MathF.PI;
        return point
            + _upwards * (data.WaveVerticalAmplitudeFadeFactor.At(share) * amplitude * Wave(turn, _upIsShifted))
            + _aside * (data.WaveHorizontalAmplitudeFadeFactor.At(share) * amplitude * Wave(turn, _asideIsShifted));
    }

    private static float Wave(float turn, bool isShifted) => isShifted ? MathF.Cos(turn) : MathF.Sin(turn);

    private void Show(IMathWebData data, float alpha, float narrowing)
    {
        // At half the narrowing, a `ScaleWidth` of 0.8 and a thickness of 0.1 give 0.9 * 0.1 =
        // 0.09. `Draw` has already checked that there is a `Line`.
        Line!.Width = float.Lerp(1, ScaleWidth, Math.Clamp(narrowing, 0, 1)) * data.Thickness;
        Line.Overrides.Set("Color", Color.White with { A = Math.Clamp(alpha, 0, 1) });
    }

    /// <summary>
    /// When just one of the two waves is shifted, they are a quarter turn apart and the strand
    /// winds like a corkscrew; otherwise it swings in one plane. Without data the former height
    /// stays.
    /// </summary>
    private void GenerateNoise()
    {
        var dice = RandomServiceProvider.GetDefault();
        _noise = dice.Value;
        _upIsShifted = dice.Value >= 0.5f;
        _asideIsShifted = dice.Value >= 0.5f;
        if (Data is { } data)
            _waveAmplitude = dice.Range(data.WaveAmplitude.X, data.WaveAmplitude.Y);
    }
}
