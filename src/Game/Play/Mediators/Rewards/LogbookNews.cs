namespace Korrin.UI.ViewMediators;

/// Shows a page that has just been filled. The first time, a window explains the logbook first. It waits for free play and for all other
/// news, and shows nothing that the player has already seen in the logbook meanwhile.
public sealed class LogbookNews(
    BattlePassLevelUpViewMediator page,
    BattlePassViewMediator logbook,
    IBattlePassProvider battlePassProvider,
    IBattlePassSequenceService battlePassSequenceService,
    IPopupProvider popupProvider,
    IFreePlayStatusProvider freePlay,
    QuietMoments moments,
    ITriggerableActionsQueueController otherNews,
    IGameStateStorage gameStateStorage
) : IBattlePassLevelUpNotifier, INeedInitialize, IDisposable
{
    private readonly CoroutineContainer _waiting = new();

    private bool IsFirstTime => gameStateStorage.Get().IsNeedShowProgressionPopup;

    /// Players who left the game before the explanation get it now.
    public void Initialize()
    {
        if (IsFirstTime)
            Notify(1);
    }

    public void Notify(int level) => _waiting.Start(OpenInPeace(level));

    public void Dispose() => _waiting.Stop();

    private Routine OpenInPeace(int level)
    {
        while (!freePlay.IsFreePlay || !moments.IsQuiet || otherNews.IsRunningActions)
            yield return Wait.Frame;
        if (IsFirstTime && battlePassProvider.Get().ProgressionScreenShown)
        {
            gameStateStorage.Get().IsNeedShowProgressionPopup = false;
            gameStateStorage.Save();
        }
        if (logbook.SeenLevel >= level || !IsFirstTime && (IsTaken(BattlePassSequenceId.Free) || IsTaken(BattlePassSequenceId.Premium)))
            yield break;
        moments.Tell();
        if (IsFirstTime)
            popupProvider.Show<UnlockBattlePassViewModel>(null, true);
        else
            page.Open(level);

        bool IsTaken(BattlePassSequenceId side) => battlePassSequenceService.GetReward(side, level).IsCollected;
    }
}
