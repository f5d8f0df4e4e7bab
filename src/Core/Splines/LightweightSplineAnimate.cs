namespace Utility;

/// Moves its object along a spline.
public sealed class LightweightSplineAnimate : SceneComponent
{
    private const float LeastSeconds = 0.001f;

    private float _elapsedTime;
    private float _normalizedTime;

    public SplinePath? Target { get; set; }
    public int SplineIndex { get; init; }
    public bool PlayOnAwake { get; init; } = true;

    /// Seconds for one way along the spline, unless a speed is given.
    public float Duration { get; init; } = 1;

    /// The speed in metres a second.
    public float? Speed { get; init; }
    public LoopMode Loop { get; init; } = LoopMode.Loop;
    public AlignmentMode Alignment { get; init; } = AlignmentMode.SplineElement;

    public bool IsPlaying { get; private set; }

    public float ElapsedTime
    {
        get => _elapsedTime;
        set
        {
            _elapsedTime = MathF.Max(value, 0);
            _normalizedTime = ProgressAt(_elapsedTime / GetDuration());
            UpdateTransform();
        }
    }

    /// The place on the spline, 0 to 1.
    public float NormalizedTime
    {
        get => _normalizedTime;
        set
        {
            _normalizedTime = value.Clamped01;
            _elapsedTime = _normalizedTime * GetDuration();
            UpdateTransform();
        }
    }

    private Spline? Spline => Target.IsAlive && SplineIndex >= 0 && SplineIndex < Target.Splines.Count ? Target.Splines[SplineIndex] : null;

    public void Play() => IsPlaying = true;

    public void Pause() => IsPlaying = false;

    public void Restart()
    {
        NormalizedTime = 0;
        Play();
    }

    public float GetDuration() =>
        MathF.Max(Speed is { } speed ? (Spline?.Length ?? 0) / MathF.Max(speed, LeastSeconds) : Duration, LeastSeconds);

    protected override void OnCreated()
    {
        IsPlaying = PlayOnAwake;
        UpdateTransform();
    }

    protected override void OnFrame()
    {
        if (!IsPlaying)
            return;
        ElapsedTime += Clock.Delta;
        if (Loop == LoopMode.Once && _normalizedTime >= 1)
            Pause();
    }

    private float ProgressAt(float passes) =>
        Loop switch
        {
            LoopMode.Once => passes.Clamped01,
            LoopMode.Loop => passes % 1,
            _ => 1 - MathF.Abs(passes % 2 - 1),
        };

    private void UpdateTransform()
    {
        if (Spline is null || !Target!.TryAt(_normalizedTime, out var place, SplineIndex))
            return;
        Transform.Place = place with
        {
            Rotation = Alignment switch
            {
                AlignmentMode.SplineElement => place.Rotation,
                AlignmentMode.SplineObject => Target.Transform.Rotation,
                AlignmentMode.World => Quaternion.Identity,
                _ => Transform.Rotation,
            },
        };
    }

    /// What happens at the end of the spline.
    public enum LoopMode
    {
        Once,
        Loop,
        PingPong,
    }

    /// What decides where the object faces.
    public enum AlignmentMode
    {
        /// The object keeps its rotation.
        None,

        /// The object faces along the spline.
        SplineElement,

        /// The object faces like the object that holds the spline.
        SplineObject,

        /// The object faces along the world's axes.
        World,
    }
}
