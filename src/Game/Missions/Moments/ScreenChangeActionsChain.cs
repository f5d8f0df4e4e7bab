namespace Korrin.Session;

public interface IScreenChangeActionsChain
{
    /// Completes when all actions between two windows are finished.
    Task ExecuteAsync();
}

/// Shows an ad between two windows. There are no other actions at this moment.
public sealed class ScreenChangeActionsChain(ITriggerableActionsQueueController queue) : IScreenChangeActionsChain
{
    public Task ExecuteAsync()
    {
        queue.ClearActions(TriggerableActionTriggerType.ScreenChange);
        queue.RegisterAction<ShowInterstitialOnScreenChange>(TriggerableActionTriggerType.ScreenChange);
        return queue.TriggerAsync(TriggerableActionTriggerType.ScreenChange);
    }
}
