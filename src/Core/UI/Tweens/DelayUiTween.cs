/*
 * Waits in real or game time, as `ignoreTimeScale` says; the token can end it early.
 */
namespace DefaultUtils;

/// A step that only waits.
public sealed class DelayUiTween(float duration) : IUITween
{
    public async Task PlayAsync(CancellationToken token, bool ignoreTimeScale) =>
        await (ignoreTimeScale ? Wait.RealSeconds(duration) : Wait.Seconds(duration)).With(token);
}
