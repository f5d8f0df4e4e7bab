namespace Korrin.Session;

public interface IScreenChangeActionsChain
{
    /// Done when all that belongs between two windows has happened.
    Task ExecuteAsync();
}

/// Shows an ad in the moment between two windows, and nothing besides.
public sealed class ScreenChangeActionsChain(ITriggerableActionsQueueController queue) : IScreenChangeActionsChain
{
    public Task ExecuteAsync()
    {
        queue.ClearActions(TriggerableActionTriggerType.ScreenChange);
        queue.RegisterAction<ShowInterstitialOnScreenChange>(TriggerableActionTriggerType.ScreenChange);
        return queue.TriggerAsync(TriggerableActionTriggerType.ScreenChange);
    }
}
