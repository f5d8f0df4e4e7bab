/*
 * Turns each config into a tween made of steps in a fixed order. The public methods first put the
 * widget in its start state where the preset sets one, then build the steps and hand them to
 * `Play`, which adds the loop count, the first delay and real time. Each pass includes a way back,
 * by tween or by a direct reset, so that repeated passes do not drift.
 */
namespace DefaultUtils;

/// Ready-made animations of widgets. They go on while the game is paused; whoever starts one stops it.
public static class TweenPresetUtility
{
    public static Tween StartMove(UiBox box, MoveAnimationConfig cfg)
    {
        // Read at the call and used as the target of the way back, so a box that is already
        // displaced now takes that place as its home.
        var home = box.Offset;
        return Play(
            cfg,
            cfg.StartDelay,
            Tween.Slide(box, home + cfg.EndPosition, cfg.DurationToEndPosition).With(cfg.Ease),
            Tween.Slide(box, home, cfg.DurationToStartPosition).With(cfg.Ease),
            Tween.Pause(cfg.EndDelay)
        );
    }

    /// Jumps to the start offset and goes on from there, once. The way already made is taken off the time.
    public static Tween StartPrepareMove(UiBox box, MoveAnimationConfig cfg)
    {
        // Taken before the start offset is added, so that both targets are measured from the
        // undisplaced place.
        var home = box.Offset;
        box.Offset += cfg.StartOffset;
        var made = FirstPart(cfg.StartOffset);
        var whole = FirstPart(cfg.EndPosition);
        // A start offset of 30 on a way of 120 leaves 1 - 30 / 120 = 0.75, which makes 1.5 seconds
        // of a duration of 2. A way of zero keeps the full time and avoids the division.
        var left = whole == 0 ? 1 : 1 - made / whole;
        // One pass only, since the shortened time fits just the pass that begins at the start
        // offset; a second would begin at home.
        return Play(
            cfg with
            {
                Loop = 1,
            },
            cfg.StartDelay,
            Tween.Slide(box, home + cfg.EndPosition, cfg.DurationToEndPosition * left).With(cfg.Ease),
            Tween.Slide(box, home, cfg.DurationToStartPosition).With(cfg.Ease),
            Tween.Pause(cfg.EndDelay)
        );
    }

    public static Tween StartFade(UiGroup group, FadeAnimationConfig cfg)
    {
        // Set at once, so the start opacity already shows during `FadeDelay`.
        group.Alpha = cfg.StartFadeValue;
        return StartFade(cfg, alpha => Tween.Fade(group, alpha, cfg.FadeDuration));
    }

    public static Tween StartFade(UiGraphic image, FadeAnimationConfig cfg)
    {
        image.Color = image.Color with { A = cfg.StartFadeValue };
        return StartFade(cfg, alpha => Tween.Fade(image, alpha, cfg.FadeDuration));
    }

    /// <summary>
    /// The transform is not set to `baseScale` first; that is only the target of the second step.
    /// </summary>
    public static Tween StartLoopScaling(Transform transform, ScaleAnimationConfig cfg, Vector3 baseScale) =>
        Play(
            cfg,
            0,
            Tween.Scale(transform, cfg.Scale, cfg.Duration).With(cfg.Ease),
            Tween.Scale(transform, baseScale, cfg.Duration).With(cfg.Ease),
            Tween.Pause(cfg.Delay)
        );

    public static Tween StartLoopScalingAndFading(Transform transform, UiGraphic image, ScaleAndFadeAnimationConfig cfg)
    {
        // Called now so that the start look shows during `StartDelay`, and again in each pass
        // before the end pause.
        Reset();
        return Play(
            cfg,
            cfg.StartDelay,
            Tween.Together(
                Tween.Scale(transform, cfg.EndScale, cfg.ScaleDuration).With(cfg.Ease),
                Tween.Fade(image, cfg.EndFadeValue, cfg.FadeDuration).With(cfg.Ease).After(cfg.FadeDelay)
            ),
            Tween.Call(Reset),
            Tween.Pause(cfg.EndDelay)
        );

        void Reset()
        {
            transform.LocalScale = cfg.StartScale;
            image.Color = image.Color with { A = cfg.StartFadeValue };
        }
    }

    public static Tween StartScalingAndChangeColor(Transform transform, UiGraphic image, ScaleAndChangeColorAnimationConfig cfg)
    {
        transform.LocalScale = cfg.StartScale;
        image.Color = cfg.StartColor;
        // `Delay` is the wait at the front here, while `StartColorChanging` and `StartLoopScaling`
        // use theirs as the pause that ends a pass.
        return Play(cfg, cfg.Delay, To(cfg.EndScale, cfg.EndColor), To(cfg.StartScale, cfg.StartColor));

        Tween To(Vector3 scale, Color color) =>
            Tween.Together(
                Tween.Tint(image, color, cfg.Duration).With(cfg.Ease),
                Tween.Scale(transform, scale, cfg.Duration).With(cfg.Ease)
            );
    }

    public static Tween StartColorChanging(UiGraphic image, ChangeColorAnimationConfig cfg) =>
        Play(
            cfg,
            0,
            Tween.Tint(image, cfg.EndColor, cfg.Duration).With(cfg.Ease),
            Tween.Tint(image, cfg.StartColor, cfg.Duration).With(cfg.Ease),
            Tween.Pause(cfg.Delay)
        );

    /// <summary>
    /// The way out and the way back are separate tweens, so `to` is called once for each target
    /// opacity.
    /// </summary>
    private static Tween StartFade(FadeAnimationConfig cfg, Func<float, Tween> to) =>
        Play(
            cfg,
            cfg.FadeDelay,
            to(cfg.EndFadeValue).With(cfg.Ease),
            Tween.Pause(cfg.MiddleDelay),
            to(cfg.StartFadeValue).With(cfg.Ease),
            Tween.Pause(cfg.EndDelay)
        );

    private static Tween Play(LoopedAnimationConfig cfg, float delay, params ReadOnlySpan<Tween> steps) =>
        Tween.InTurn(steps).Repeat(cfg.Loop).After(delay).InRealTime();

    /// <summary>
    /// Takes X unless it is zero, otherwise Y, and keeps the sign: (0, 40) gives 40. Only a zero
    /// vector gives 0.
    /// </summary>
    private static float FirstPart(Vector2 vector) => vector.X != 0 ? vector.X : vector.Y;
}
