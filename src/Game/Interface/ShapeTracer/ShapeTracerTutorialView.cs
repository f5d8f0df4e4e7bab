/*
 * Plays a looping lesson in which a hand glides from its starting place to the path and then along
 * the first part of it. OnCreated builds the timeline once. The model's SetActive starts and stops
 * it through _cts, and unbinding stops it as well. The timeline's steps turn a progress into the
 * hand's offset, tilt, scale and opacity. They look up the sampled path each time, so new
 * PathPoints take effect even in the middle of a round.
 */
using R3;

namespace Korrin.UI;

public sealed class ShapeTracerTutorialViewModel : ComponentViewModelBase
{
    public ReactiveProperty<IReadOnlyList<Vector2>> PathPoints { get; } = new([]);
    public INotifyCommand<bool> SetActive { get; } = new NotifyCommand<bool>();
}

/// An animated hand that shows how the drawing begins, until the player starts: it glides to the start, presses, and follows the path for a
/// while.
public sealed class ShapeTracerTutorialView : ComponentViewBase<ShapeTracerTutorialViewModel>
{
    private readonly UiTweenTimeline _timeline = new();
    /// <summary>
    /// Null until PathPoints is first followed. PointOfPath then falls back to 0.5 on both axes,
    /// which is an offset of zero, the middle of the area.
    /// </summary>
    private PathSampler2D? _sampledPath;
    /// <summary>
    /// Not null exactly while the lesson is switched on, so switching it on twice does not start a
    /// second loop.
    /// </summary>
    private CancellationTokenSource? _cts;

    public required SceneObject ArrowView { get; init; }

    /// The hand's place at the beginning.
    public required UiBox ArrowViewStart { get; init; }

    /// Shown as long as the lesson runs.
    public IReadOnlyList<SceneObject> ViewSet { get; init; } = [];

    /// Seconds.
    public float AppearDelay { get; init; } = 0.3f;
    public float MoveToCurveDuration { get; init; } = 0.9f;
    public float MoveAlongCurveDuration { get; init; } = 1.8f;
    public float WaitOnFinishDuration { get; init; } = 0.6f;
    public Curve MoveToCurveProgress { get; init; } = new(new CurveKey(0, 0), new CurveKey(1, 1));
    public Curve MoveAlongCurveProgress { get; init; } = new(new CurveKey(0, 0), new CurveKey(1, 1));

    /// When the parts of the lesson appear: shares of the hand's way to the path, and of its way along the path.
    public float RevealViewDelay { get; init; } = 0.2f;
    public float FakePressDelay { get; init; } = 0.8f;
    public float FadeViewDelay { get; init; } = 0.7f;

    /// The share of the path that the hand shows.
    public float CurvePathLength { get; init; } = 0.4f;

    public float BaseArrowRotation { get; init; }
    public float FakePressRotation { get; init; } = -18;
    public float FakePressScale { get; init; } = 0.8f;

    /// <summary>
    /// With the default values a round takes 0.3 + 0.9 + 1.8 + 0.6 = 3.6 seconds. The press begins
    /// at 0.8 of the 0.9 seconds, so it is done by the time the hand sets off along the path.
    /// </summary>
    protected override void OnCreated() =>
        _timeline
            .AddStep(new ActionsUiTween(HideAllViews))
            .AddStep(new DelayUiTween(AppearDelay))
            .AddStep(
                new ParallelUiTween(
                    MoveToCurveDuration,
                    (0, MoveToCurve),
                    (RevealViewDelay, SetViewVisibility),
                    (FakePressDelay, FakePress)
                )
            )
            .AddStep(
                new ParallelUiTween(
                    MoveAlongCurveDuration,
                    (0, MoveAlongCurve),
                    (FadeViewDelay, progress => SetViewVisibility(1 - progress))
                )
            )
            .AddStep(new ActionsUiTween(HideAllViews))
            .AddStep(new DelayUiTween(WaitOnFinishDuration));

    protected override void OnBind(ShapeTracerTutorialViewModel model)
    {
        Follow(model.PathPoints, points => _sampledPath = new(points, PathSampler2D.Mode.BezierCubic, 12));
        Obey(model.SetActive, SetActiveTutorial);
    }

    protected override void OnUnbind() => Stop();

    private void SetActiveTutorial(bool isActive)
    {
        if (!isActive)
            Stop();
        else if (_cts is null)
            _timeline.PlayAsync(loops: -1, ignoreTimeScale: true, (_cts = new()).Token).Forget();
        // Runs in both cases: a stopped lesson would otherwise leave the hand visible and tilted
        // wherever the cancelled step had put it.
        HideAllViews();
        ViewSet.SetActive(isActive);
    }

    private void Stop()
    {
        _cts?.Cancel();
        _cts = null;
    }

    private void HideAllViews()
    {
        Press(0);
        SetViewVisibility(0);
    }

    private void MoveToCurve(float progress) =>
        MoveTo(Vector2.Lerp(ArrowViewStart.Offset, PointOfPath(0), MoveToCurveProgress.At(progress).Clamped01));

    private void MoveAlongCurve(float progress)
    {
        // The tilt goes back from pressed to normal on the way, but the scale stays pressed until
        // HideAllViews calls Press(0). With the default length, way 0.5 is the point at 0.5 * 0.4
        // = 0.2 of the path.
        var way = MoveAlongCurveProgress.At(progress);
        Tilt(1 - way.Clamped01);
        MoveTo(PointOfPath(way * CurvePathLength));
    }

    private void FakePress(float progress) => Press(progress.Clamped01);

    private void Press(float share)
    {
        Tilt(share);
        ArrowView.Transform.LocalScale = new(float.Lerp(1, FakePressScale, share));
    }

    private void Tilt(float share) => ArrowView.Transform.LocalAngles = new(0, 0, float.Lerp(BaseArrowRotation, FakePressRotation, share));

    private void SetViewVisibility(float progress) => ArrowView.Get<UiGroup>().Alpha = progress;

    private void MoveTo(Vector2 place) => ArrowView.Get<UiBox>().Offset = place;

    /// A point of the path, from the middle of the drawing area.
    private Vector2 PointOfPath(float way) => ((_sampledPath?.GetPoint(way) ?? new(0.5f)) - new Vector2(0.5f)) * Get<UiBox>().Size;
}
