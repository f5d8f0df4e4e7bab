/*
 * Runs its actions in order, skipping null ones, and uses neither the token nor the time setting.
 */
namespace DefaultUtils;

/// Calls at once.
public sealed class ActionsUiTween(params Action?[] actions) : IUITween
{
    public Task PlayAsync(CancellationToken token, bool ignoreTimeScale)
    {
        foreach (var action in actions)
            action?.Invoke();
        return Task.CompletedTask;
    }
}
