namespace Korrin.UI.ViewMediators;

/// Opens a page that has just been filled, the first time with a word on what a logbook is. Whatever else goes on comes first.
public sealed class LogbookNews(
    BattlePassLevelUpViewMediator page,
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
        moments.Tell();
        if (IsFirstTime)
            popupProvider.Show<UnlockBattlePassViewModel>(null, true);
        else
            page.Open(level);
    }
}
