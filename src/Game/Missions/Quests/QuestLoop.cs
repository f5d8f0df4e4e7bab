namespace Korrin.Missions;

/// Runs one mission after the other. Each pass offers, prepares and plays one mission. A restart ends the present pass and clears up before
/// the next.
public abstract class QuestLoop(IQuestService service, IUiNotificationService notifications) : IDisposable
{
    /// Seconds until a mission that has failed with an error is tried again.
    private const float RestAfterError = 20;

    private CancellationTokenSource? _pass;
    private Task _clearing = Task.CompletedTask;
    private bool _isRestarting;

    protected IUiNotificationService Notifications { get; } = notifications;
    protected bool IsSpawnAllowed { get; private set; }

    /// False until missions may be played.
    protected bool IsReady { get; set; }

    public virtual void Dispose() => StopMissionLoop();

    /// One pass, from the offer to the handling of the result.
    protected abstract Task PlayNextMission(CancellationToken token);

    /// Called when everything is cleared, before the next pass.
    protected virtual Task BeforeRestart() => Task.CompletedTask;

    protected virtual Task AfterRestart() => Task.CompletedTask;

    protected virtual void PassBegins() { }

    protected virtual void PassStopped() { }

    protected void SpawnNextMission() => RunPass().Forget();

    /// Restarts the mission. After a death this is requested more than once.
    protected void RestartMission()
    {
        if (IsReady && !_isRestarting)
            Restart().Forget();
    }

    protected void OnMissionAvailabilityChanged(bool isMissionAllowedToStart)
    {
        IsSpawnAllowed = isMissionAllowedToStart;
        if (!IsReady || _isRestarting)
            return;
        if (!isMissionAllowedToStart)
            StopAndClear(MissionClearReason.Restart).Forget();
        else if (_pass is null)
            SpawnNextMission();
    }

    protected Task StopAndClear(MissionClearReason reason)
    {
        StopMissionLoop();
        return _clearing = Clear();

        async Task Clear()
        {
            await Wait.Frame; // first the stopped loop has to end
            await service.ClearAndDestroyAsync(true, reason, default); // the next run creates the mission's objects again
        }
    }

    private async Task RunPass()
    {
        StopMissionLoop();
        var pass = _pass = new();
        try
        {
            // Waits for the clearing, too: the hero may be back before it is finished, and the new pass must not be cleared with the old
            // one.
            await Wait.Until(() => IsSpawnAllowed && _clearing.IsCompleted).With(pass.Token);
            PassBegins();
            await PlayNextMission(pass.Token);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            DevLogs.LogException(error);
            if (_pass != pass)
                return;
            Notifications.TellFailure("Error");
            await StopAndClear(MissionClearReason.Fail);
            await Wait.Seconds(RestAfterError);
            if (_pass is null && IsReady)
                SpawnNextMission();
        }
    }

    private async Task Restart()
    {
        _isRestarting = true;
        try
        {
            await BeforeRestart();
        }
        finally
        {
            _isRestarting = false;
            SpawnNextMission();
            await AfterRestart();
        }
    }

    private void StopMissionLoop()
    {
        if (_pass is not { } pass)
            return;
        _pass = null;
        pass.Cancel();
        PassStopped();
    }
}
