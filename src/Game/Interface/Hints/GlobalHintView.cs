namespace Korrin.UI;

/// A line of news that sinks to its place while it fades in, and rises while it fades out.
public sealed class GlobalHintView : ComponentViewBase<GlobalHintViewModel>
{
    private readonly CoroutineContainer _animation = new();
    private Action? _end;

    public required LocalizedLabel Label { get; init; }
    public required UiBox ContentTransform { get; init; }
    public AnimationConfig ShowConfig { get; init; } = new();
    public AnimationConfig HideConfig { get; init; } = new() { AlphaCurve = Curve.Line(0, 1, 1, 0) };

    /// Units above its place at which the line begins.
    public float HiddenY { get; init; } = 200;

    /// Opacity and movement over the progress from 0 to 1.
    public sealed record AnimationConfig
    {
        public Curve AlphaCurve { get; init; } = Curve.Line(0, 0, 1, 1);
        public Curve MovementCurve { get; init; } = Curve.Line(0, 0, 1, 1);
    }

    protected override void OnBind(GlobalHintViewModel model)
    {
        Get<UiBox>().Offset = Vector2.Zero; // resets the offset of the last animation
        Follow(model.LabelLocalizationId, Label.SetTermOrRawText);
        Obey(model.Show, () => Animate(model.ShowDuration, ShowConfig, HiddenY, 0, model.OnShowed));
        Obey(model.Hide, () => Animate(model.HideDuration, HideConfig, 0, HiddenY, model.OnHidden));
    }

    protected override void OnUnbind() => End();

    private void Animate(float duration, AnimationConfig config, float from, float to, IActionCommand done)
    {
        End();
        _end = () =>
        {
            Show(1);
            done.Execute();
        };
        Show(0);
        _animation.Start(CoroutineExtention.StartLerp(duration, Show, End));

        void Show(float progress)
        {
            if (Find<UiGroup>() is { } group)
                group.Alpha = config.AlphaCurve.At(progress);
            ContentTransform.Offset = new(0, float.Lerp(from, to, config.MovementCurve.At(progress)));
        }
    }

    /// Ends the line, also when another one replaces it, and calls its end action.
    private void End()
    {
        var end = _end;
        _end = null;
        _animation.Stop();
        end?.Invoke();
    }
}
