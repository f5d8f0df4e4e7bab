namespace Korrin.Camera;

/// Slows the game for a moment of real time. Any other change of the time scale ends that; a second request during the first is dropped.
public sealed class CamSlowMotionDelay : SceneComponent
{
    private const float SlowMotionTimeScale = 0.2f;
    private const float SlowestScale = 0.01f;

    private readonly CoroutineContainer _slowRoutine = new();
    private ITimeScaleService? _timeScaleService;

    public void Construct(ITimeScaleService timeScaleService)
    {
        _timeScaleService = timeScaleService;
        timeScaleService.OnTimeScaleChanged += StopRoutine;
    }

    public void StartSlowMotionDelay(float duration) => Start(duration, static (_, _) => SlowMotionTimeScale, Curve.Constant(0));

    public void StartSlowMotion(SlowMotionSettings config) =>
        Start(config.Duration, static (curve, share) => Math.Clamp(curve.At(share), SlowestScale, 1), config.ScaleCurve);

    public void StopRoutine()
    {
        if (!_slowRoutine.IsPlaying)
            return;
        _slowRoutine.Stop();
        RestoreTime();
    }

    protected override void OnGone()
    {
        _timeScaleService?.OnTimeScaleChanged -= StopRoutine;
        StopRoutine();
    }

    private void Start(float seconds, Func<Curve, float, float> scale, Curve curve)
    {
        if (!_slowRoutine.IsPlaying)
            _slowRoutine.Start(Slow());

        Routine Slow()
        {
            for (var passed = 0f; passed < seconds; passed += Clock.RealDelta)
            {
                _timeScaleService?.Moment = scale(curve, passed / seconds);
                yield return Wait.Frame;
            }
            RestoreTime();
        }
    }

    private void RestoreTime() => _timeScaleService?.Moment = null;
}
