namespace DefaultUtils;

/// Steps that run one after another.
public interface IUITweenTimeline
{
    /// Plays all steps so many times; for ever when negative.
    Task PlayAsync(int loops, bool ignoreTimeScale, CancellationToken token);
    IUITweenTimeline AddStep(IUITween tween);
}
