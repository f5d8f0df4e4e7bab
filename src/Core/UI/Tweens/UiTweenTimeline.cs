namespace DefaultUtils;

/// Steps that run one after another. May be played again.
public sealed class UiTweenTimeline : IUITweenTimeline
{
    private readonly List<IUITween> _tweens = [];

    public IUITweenTimeline AddStep(IUITween tween)
    {
        _tweens.Add(tween);
        return this;
    }

    /// Cancelled between two steps it ends quietly, within a step as cancelled.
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
            // Steps that take no time must not hold the frame for ever.
            if (loops < 0 && frame == Clock.Frame)
                await Wait.Frame.With(token);
        }
    }
}
