/*
 * Moves a light across a widget with two tweens, one for the entrance, which also fades the
 * background, and one for the loop. Callers start each of them; disabling the component stops
 * both.
 */
namespace Korrin.UI;

/// A light that runs over a widget: once when it appears, and then again and again.
public sealed class BlinkAnimation : SceneComponent
{
    private Vector2 _blinkPosition;
    private Tween _startSequence;
    private Tween _loopSequence;

    public required UiBox BlinkRectTransform { get; init; }
    public required UiGroup BlinkBgCanvasGroup { get; init; }
    public FadeAnimationConfig FadeConfig { get; init; } = new();
    public MoveAnimationConfig StartConfig { get; init; } = new();
    public MoveAnimationConfig LoopConfig { get; init; } = new();

    public void PlayStartAnimation()
    {
        // Stopping the earlier tween first keeps two runs from pulling at the same box, and the
        // resets let each run begin from the same state.
        _startSequence.Stop();
        BlinkBgCanvasGroup.Alpha = 0;
        BlinkRectTransform.Offset = _blinkPosition;
        _startSequence = Tween.Together(
            TweenPresetUtility.StartMove(BlinkRectTransform, StartConfig),
            TweenPresetUtility.StartFade(BlinkBgCanvasGroup, FadeConfig)
        );
    }

    public void PlayLoopAnimation()
    {
        _loopSequence.Stop();
        BlinkRectTransform.Offset = _blinkPosition;
        _loopSequence = TweenPresetUtility.StartMove(BlinkRectTransform, LoopConfig);
    }

    /// <summary>
    /// Read once, before the tweens here move the box; read later, it could be a place halfway
    /// along.
    /// </summary>
    protected override void OnCreated() => _blinkPosition = BlinkRectTransform.Offset;

    protected override void OnDisabled()
    {
        _startSequence.Stop();
        _loopSequence.Stop();
    }
}
