namespace Korrin.Session;

/// Runs actions after their delays. A new action replaces a waiting one of the same class.
internal sealed class DelayedTriggerableActionsRunner
{
    private readonly Dictionary<Type, CancellationTokenSource> _delayedActions = [];

    public async Task Run(IDelayedTriggerableAction action)
    {
        var type = action.GetType();
        if (_delayedActions.TryGetValue(type, out var earlier))
            earlier.Cancel();
        var latest = _delayedActions[type] = new();
        if (!await Wait.Seconds((float)action.Delay.TotalSeconds).Unless(latest.Token))
        {
            DevLogs.LogWarning("Delayed Action canceled. Name: " + type.FullName);
            return;
        }
        await action.Trigger();
    }
}
