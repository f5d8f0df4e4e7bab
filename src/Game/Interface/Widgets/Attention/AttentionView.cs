/*
 * Runs one tween while the widget is enabled. OnEnabled asks the subclass for it through Play, and
 * OnDisabled stops it and then calls Reset, where a subclass can undo what the tween changed. The
 * subclasses here choose the preset that fades, scales or does both.
 */
namespace Korrin.UI;

/// Draws attention to a widget for as long as it is shown.
public abstract class AttentionView : SceneComponent
{
    private Tween _sequence;

    protected abstract Tween Play();

    protected virtual void Reset() { }

    /// <summary>
    /// Puts a follow-up tween in the place of the first one, so that OnDisabled stops the one that
    /// is running now.
    /// </summary>
    protected void Continue(Tween tween) => _sequence = tween;

    protected override void OnEnabled()
    {
        if (!_sequence.IsRunning)
            _sequence = Play();
    }

    protected override void OnDisabled()
    {
        _sequence.Stop();
        Reset();
    }
}

public sealed class FadeImageView : AttentionView
{
    public FadeAnimationConfig AnimationConfig { get; init; } = new();

    protected override Tween Play() => TweenPresetUtility.StartFade(Get<Picture>(), AnimationConfig);
}

public sealed class PulseAndFadeView : AttentionView
{
    public ScaleAndFadeAnimationConfig AnimationConfig { get; init; } = new();

    protected override Tween Play() => TweenPresetUtility.StartLoopScalingAndFading(Transform, Get<Picture>(), AnimationConfig);
}

public sealed class PulseView : AttentionView
{
    public ScaleAnimationConfig ScaleAnimationConfig { get; init; } = new();
    public Vector3 BaseScale { get; init; } = Vector3.One;

    protected override Tween Play()
    {
        // A pulse stopped midway leaves its scale behind, because Reset is not overridden here.
        Transform.LocalScale = BaseScale;
        return TweenPresetUtility.StartLoopScaling(Transform, ScaleAnimationConfig, BaseScale);
    }
}
