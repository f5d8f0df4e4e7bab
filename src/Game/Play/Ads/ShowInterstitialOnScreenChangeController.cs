/*
 * Runs the chain of screen change actions after a change of view that the configuration allows.
 * Check starts Show, which waits for the queued actions to finish and then makes sure that the
 * same view is still open.
 */
namespace Korrin.Ads;

/// Shows an ad between two windows, when nothing else is shown there.
public sealed class ShowInterstitialOnScreenChangeController(
    IViewNavigationTrackingService views,
    IAdConfiguration adConfiguration,
    ITriggerableActionsQueueController triggerableActions,
    IScreenChangeActionsChain screenChange
) : INeedInitialize, IDisposable
{
    private readonly CancellationTokenSource _end = new();
    private Task _waitRoutine = Task.CompletedTask;

    public void Initialize() => views.CurrentViewChanged += Check;

    public void Dispose()
    {
        views.CurrentViewChanged -= Check;
        _end.Cancel();
    }

    private void Check(string current, string previous)
    {
        // Changes during an unfinished Show are ignored, so only one wait or chain runs at a time.
        if (_waitRoutine.IsCompleted && adConfiguration.CanShowInterstitialOnScreenChange(current, previous))
            _waitRoutine = Show(current);
    }

    private async Task Show(string current)
    {
        // Either wait yields false after Dispose, and the chain is then not run.
        if (!await Wait.While(() => triggerableActions.IsRunningActions).Unless(_end.Token) || !await Wait.Frame.Unless(_end.Token))
            return;
        if (views.CurrentViewName != current)
            return;
        await screenChange.ExecuteAsync();
    }
}
