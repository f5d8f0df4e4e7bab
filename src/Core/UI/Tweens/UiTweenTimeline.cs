namespace DefaultUtils;

/// Steps that run one after another. A timeline may be played again.
public sealed class UiTweenTimeline : IUITweenTimeline
{
    private readonly List<IUITween> _tweens = [];

    public IUITweenTimeline AddStep(IUITween tween)
    {
        _tweens.Add(tween);
        return this;
    }

    /// Plays the steps. Cancelled between two of them the task ends quietly, within one it ends as cancelled.
    public async Task PlayAsync(int loops, bool ignoreTimeScale, CancellationToken token)
    {
        for (var pass = 0; loops < 0 || pass < loops; pass++)
        {
            var frame = Clock.Frame;
            foreach (var tween in _tweens)
            {
                if (token.IsCancellationRequested)
                    return;
                await tween.PlayAsync(token, ignoreTimeScale);
            }
            if (token.IsCancellationRequested)
                return;
            // An endless loop of steps that take no time would hold the frame for ever.
            if (loops < 0 && frame == Clock.Frame)
                await Wait.Frame.With(token);
        }
    }
}
