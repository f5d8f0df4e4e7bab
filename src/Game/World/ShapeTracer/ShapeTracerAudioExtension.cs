/*
 * Plays a loop during a stroke and a single sound when it succeeds or fails. The view's events
 * start and stop the loop, and its progress sets the pitch. Without a loop _progressSound is null,
 * so progress changes then do nothing.
 */
using R3;

namespace Korrin.World;

/// A creaking rope, which sounds higher the nearer the end is.
public sealed class ShapeTracerAudioExtension(
    IShapeTraceViewService view,
    IShapeTracerAudioExtensionConfiguration configuration,
    ISoundsManager soundsManager
) : IInitialize, IDisposable
{
    private IDisposable? _listener;
    private ISoundController? _progressSound;

    public void Initialize()
    {
        view.OnBeginTrace += BeginTrace;
        view.OnComplete += CompleteTrace;
        view.OnFailed += FailedTrace;
        view.OnHide += StopProgress;
        _listener = view.Progress.Subscribe(UpdateProgress);
    }

    public void Dispose()
    {
        view.OnBeginTrace -= BeginTrace;
        view.OnComplete -= CompleteTrace;
        view.OnFailed -= FailedTrace;
        view.OnHide -= StopProgress;
        _listener?.Dispose();
    }

    private void BeginTrace()
    {
        // A running stroke can begin again without having ended. The old loop would play on with
        // no reference left to stop it.
        StopProgress();
        if (!configuration.IsActive)
            return;
        _progressSound = soundsManager.GetSoundController(configuration.ProgressSound);
        _progressSound.Play(Vector3.Zero);
        _progressSound.SetLoop(true);
        // The progress is often 0 already and then raises no change, so the first pitch is set
        // here.
        UpdateProgress(0);
    }

    private void UpdateProgress(float progress)
    {
        // Without a curve the progress itself is used: a range of 1 to 2 gives 1.5 at half way.
        // The clamp below keeps a curve that overshoots within the range.
        var (range, height) = (configuration.TraceShapePitchRange, configuration.PitchCurve?.At(progress) ?? progress);
        _progressSound?.SetPitch(float.Lerp(range.X, range.Y, height.Clamped01));
    }

    private void CompleteTrace() => End(configuration.SuccessSound);

    private void FailedTrace() => End(configuration.FailedSound);

    private void End(SoundId sound)
    {
        if (configuration.IsActive)
            soundsManager.Play(sound.ToString()!);
        StopProgress();
    }

    private void StopProgress()
    {
        _progressSound?.Stop();
        _progressSound = null;
    }
}
