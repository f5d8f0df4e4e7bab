namespace Korrin.UI.ViewMediators;

/// Opens a page that has just been filled, the first time with a word on what a logbook is. Whatever else goes on comes first,
/// and who has looked for himself meanwhile is told nothing that he knows.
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

    /// Players who left the game before that word hear it now.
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
        if (
            logbook.SeenLevel >= level
            || !IsFirstTime && battlePassSequenceService.GetReward(BattlePassSequenceId.Premium, level).IsCollected
        )
            yield break;
        moments.Tell();
        if (IsFirstTime)
            popupProvider.Show<UnlockBattlePassViewModel>(null, true);
        else
            page.Open(level);
    }
}
