using R3;

namespace Korrin.UI;

public sealed class ShapeTracerTutorialViewModel : ComponentViewModelBase
{
    public ReactiveProperty<IReadOnlyList<Vector2>> PathPoints { get; } = new([]);
    public INotifyCommand<bool> SetActive { get; } = new NotifyCommand<bool>();
}

/// A hand shows again and again how the drawing begins, until the player does it.
public sealed class ShapeTracerTutorialView : ComponentViewBase<ShapeTracerTutorialViewModel>
{
    private readonly CoroutineContainer _loop = new();
    private PathSampler2D? _path;

    public required SceneObject ArrowView { get; init; }
    public required SceneObject Hint { get; init; }
    /// Seconds: before the hand comes, its press, its way along the path, and the rest after it.
    public float AppearDelay { get; init; } = 0.5f;
    public float PressDuration { get; init; } = 0.4f;
    public float MoveAlongCurveDuration { get; init; } = 2.2f;
    public float WaitOnFinishDuration { get; init; } = 0.6f;
    /// Share of the path that it shows.
    public float CurvePathLength { get; init; } = 0.4f;
    public float FakePressScale { get; init; } = 0.8f;

    protected override void OnBind(ShapeTracerTutorialViewModel model)
    {
        Follow(model.PathPoints, points => _path = new(points, PathSampler2D.Mode.Polyline));
        Obey(model.SetActive, isActive =>
        {
            Hint.IsActive = isActive;
            Show(0, 0);
            if (isActive) _loop.Start(Run());
            else _loop.Stop();
        });
    }

    protected override void OnUnbind() => _loop.Stop();

    private Routine Run()
    {
        while (true)
        {
            yield return Wait.RealSeconds(AppearDelay);
            yield return Wait.For(CoroutineExtention.StartLerp(PressDuration, progress =>
            {
                Show(0, progress);
                ArrowView.Transform.LocalScale = new(float.Lerp(1, FakePressScale, progress));
            }, useRealtime: true));
            yield return Wait.For(CoroutineExtention.StartLerp(MoveAlongCurveDuration, progress => Show(progress * CurvePathLength, MathF.Min(1, (1 - progress) * 3)), useRealtime: true));
            yield return Wait.RealSeconds(WaitOnFinishDuration);
        }
    }

    private void Show(float way, float alpha)
    {
        ArrowView.Get<UiGroup>().Alpha = alpha;
        if (_path is { TotalLength: > 0 } path) ArrowView.Get<UiBox>().Offset = (path.GetPoint(way) - new Vector2(0.5f)) * Get<UiBox>().Size;
    }
}
