/*
 * Animates the buttons that lead to collectable rewards. The view shows its button while IsEnabled
 * is true and lets IsHighlighted start or end the animation. ButtonAnimation runs endless or
 * configured loops for sparkle and glow; ProgressionButtonAnimation puts a single swell before
 * them and adds loops that shake the icon. The view holds the tween of the first animation, while
 * the animation components hold their own loops, so ending everything takes both a stop of that
 * tween and a Reset.
 */
using R3;

namespace Korrin.UI;

/// A button of the battle screen that draws attention when a reward can be collected behind it.
public abstract class ProgressionButtonViewModel : ComponentViewModelBase
{
    public ReactiveProperty<bool> IsEnabled { get; } = new();
    public ReactiveProperty<bool> IsHighlighted { get; } = new();
}

public sealed class BattlePassButtonViewModel : ProgressionButtonViewModel;

public sealed class DistrictQuestButtonViewModel : ProgressionButtonViewModel;

public abstract class ProgressionButtonView<T> : ComponentViewBase<T>
    where T : ProgressionButtonViewModel
{
    /// <summary>
    /// The tween returned by StartFirstAnimation. With a complete glow it covers only the swell,
    /// not the loops that follow.
    /// </summary>
    private Tween _punchSequence;

    public required ProgressionButtonAnimation ButtonAnimation { get; init; }

    protected override void OnBind(T model)
    {
        Follow(model.IsEnabled, isEnabled => SceneObject.IsActive = isEnabled);
        Follow(model.IsHighlighted, SetPunchAnimation);
    }

    private void SetPunchAnimation(bool isHighlighted)
    {
        if (isHighlighted && !_punchSequence.IsRunning)
        {
            _punchSequence = ButtonAnimation.StartFirstAnimation();
            return;
        }
        // Stopped before the Reset, so that the swell can neither overwrite the restored values
        // nor start the loops at its end.
        _punchSequence.Stop();
        ButtonAnimation.Reset();
    }
}

public sealed class BattlePassButtonView : ProgressionButtonView<BattlePassButtonViewModel>;

public sealed class DistrictQuestButtonView : ProgressionButtonView<DistrictQuestButtonViewModel>;

/// A sparkle that slides over a button, and a glow behind it.
public class ButtonAnimation : SceneComponent
{
    private Vector2 _startSparklePosition;
    private Tween _moveSparkleSequence;
    private Tween _glowScaleSequence;

    public UiBox? SparkleTransform { get; init; }
    public MoveAnimationConfig SparkleConfig { get; init; } = new();
    public Transform? IconGlowTransform { get; init; }
    public UiGroup? IconGlowCanvasGroup { get; init; }
    public FadeAnimationConfig GlowFadeConfig { get; init; } = new();
    public Ease AnimationEase { get; init; }
    public bool StartOnAwake { get; init; }

    /// The first animation, after which the loops go on.
    public virtual Tween StartFirstAnimation()
    {
        // A virtual call: in ProgressionButtonAnimation it starts the icon loops as well.
        StartLoopAnimation();
        return _glowScaleSequence;
    }

    public virtual void StartLoopAnimation()
    {
        if (IconGlowTransform is not null)
        {
            // Undoes what the swell of ProgressionButtonAnimation leaves behind: the glow as last
            // sibling and at a scale of 1.75.
            IconGlowTransform.SiblingIndex = 0;
            IconGlowTransform.LocalScale = Vector3.One;
        }
        if (SparkleTransform is not null)
            _moveSparkleSequence = TweenPresetUtility.StartMove(SparkleTransform, SparkleConfig);
        // One round lasts twice FadeDuration plus both delays. Without a canvas group there is no
        // glow loop, and StartFirstAnimation returns whatever the field holds.
        if (IconGlowCanvasGroup is { } glow)
            _glowScaleSequence = Tween
                .InTurn(
                    Tween.Fade(glow, GlowFadeConfig.EndFadeValue, GlowFadeConfig.FadeDuration).With(AnimationEase),
                    Tween.Pause(GlowFadeConfig.MiddleDelay),
                    Tween.Fade(glow, GlowFadeConfig.StartFadeValue, GlowFadeConfig.FadeDuration).With(AnimationEase),
                    Tween.Pause(GlowFadeConfig.EndDelay)
                )
                .Repeat(GlowFadeConfig.Loop);
    }

    public virtual void Reset()
    {
        // The loops are stopped before the values are restored, or they would go on changing them.
        // The start position is known only after OnCreated.
        _moveSparkleSequence.Stop();
        _glowScaleSequence.Stop();
        SparkleTransform?.Offset = _startSparklePosition;
        IconGlowCanvasGroup?.Alpha = 0;
    }

    protected override void OnCreated()
    {
        // Has to be read before an animation moves the sparkle, hence before the check of
        // StartOnAwake.
        _startSparklePosition = SparkleTransform?.Offset ?? default;
        if (StartOnAwake)
            StartFirstAnimation();
    }

    protected override void OnGone()
    {
        _moveSparkleSequence.Stop();
        _glowScaleSequence.Stop();
    }
}

/// Swells once, and then shakes from time to time until the player presses the button.
public sealed class ProgressionButtonAnimation : ButtonAnimation
{
    private const float PunchSeconds = 0.5f;
    private const float RestSeconds = 2;
    private Tween _iconRotateSequence;
    private Tween _iconScaleSequence;

    /// The white icon. The coloured version of the same icon follows.
    public required UiGroup IconWhiteCanvasGroup { get; init; }
    public required Transform IconColorTransform { get; init; }
    public required UiGroup IconColorCanvasGroup { get; init; }

    public override Tween StartFirstAnimation()
    {
        // The swell needs both the transform and the group of the glow. If one is missing, the
        // loops start at once.
        if (IconGlowTransform is not { } glow || IconGlowCanvasGroup is not { } light)
            return base.StartFirstAnimation();
        glow.SiblingIndex = int.MaxValue;
        // This tween is not kept here, and neither Reset nor OnGone stops it; that is up to the
        // caller. It runs for two steps of 0.5 seconds: the coloured icon replaces the white one
        // while everything grows, then the glow grows on and fades as the icon shrinks back. The
        // loops start after one second.
        return Tween.InTurn(
            Tween.Together(
                Tween.Scale(glow, new(1.45f), PunchSeconds),
                Tween.Fade(light, 1, PunchSeconds),
                Tween.Scale(IconColorTransform, new(1.25f), PunchSeconds),
                Tween.Fade(IconColorCanvasGroup, 1, PunchSeconds),
                Tween.Fade(IconWhiteCanvasGroup, 0, PunchSeconds)
            ),
            Tween.Together(
                Tween.Scale(glow, new(1.75f), PunchSeconds),
                Tween.Fade(light, 0, PunchSeconds),
                Tween.Scale(IconColorTransform, Vector3.One, PunchSeconds)
            ),
            Tween.Call(StartLoopAnimation)
        );
    }

    public override void StartLoopAnimation()
    {
        base.StartLoopAnimation();
        // One round takes 2 seconds of rest and six turns of 0.1, so 2.6 seconds. The scale loop
        // below takes 2 + 0.3 + 0.3, also 2.6, which keeps shaking and swelling in step; change
        // both together.
        _iconRotateSequence = Tween.InTurn(Tween.Pause(RestSeconds), Turn(-15), Turn(0), Turn(20), Turn(0), Turn(-15), Turn(0)).Repeat();
        _iconScaleSequence = Tween
            .InTurn(
                Tween.Pause(RestSeconds),
                Tween.Scale(IconColorTransform, new(1.25f), 0.3f),
                Tween.Scale(IconColorTransform, Vector3.One, 0.3f)
            )
            .Repeat();

        Tween Turn(float degrees) =>
            Tween
                .Value(() => IconColorTransform.LocalAngles.Z, degrees, 0.1f, angle => IconColorTransform.LocalAngles = new(0, 0, angle))
                .With(AnimationEase);
    }

    public override void Reset()
    {
        base.Reset();
        _iconRotateSequence.Stop();
        _iconScaleSequence.Stop();
        // Back to the look at rest: the white icon is visible, the coloured one is hidden, upright
        // and at normal size.
        IconWhiteCanvasGroup.Alpha = 1;
        IconColorCanvasGroup.Alpha = 0;
        IconColorTransform.LocalScale = Vector3.One;
        IconColorTransform.LocalAngles = Vector3.Zero;
    }

    protected override void OnGone()
    {
        base.OnGone();
        _iconRotateSequence.Stop();
        _iconScaleSequence.Stop();
    }
}
