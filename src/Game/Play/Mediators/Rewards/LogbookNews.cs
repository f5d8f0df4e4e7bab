namespace Korrin.UI.ViewMediators;

/// Shows a page that has just been filled. The first time, a window explains the logbook first. It shows nothing that the
/// player has already seen in the logbook meanwhile.
public sealed class LogbookNews(
    BattlePassLevelUpViewMediator page,
    BattlePassViewMediator logbook,
    IBattlePassProvider battlePassProvider,
    IBattlePassSequenceService battlePassSequenceService,
    IWindowProvider windowProvider,
    WindowQueue windows,
    IGameStateStorage gameStateStorage
) : IBattlePassLevelUpNotifier, INeedInitialize
{
    private CancellationTokenSource _older = new();

    private bool IsFirstTime => gameStateStorage.Get().IsNeedShowProgressionPopup;

    /// Players who left the game before the explanation get it now.
    public void Initialize()
    {
        if (IsFirstTime)
            Notify(1);
    }

    /// Of several pages that are filled meanwhile only the last one is shown.
    public void Notify(int level)
    {
        _older.Cancel();
        _older = new();
        windows.ShowAsync(Occasion.Quiet, () => Open(level), _older.Token).Forget();
    }

    private Task Open(int level)
    {
        if (IsFirstTime && battlePassProvider.Get().ProgressionScreenShown)
        {
            gameStateStorage.Get().IsNeedShowProgressionPopup = false;
            gameStateStorage.Save();
        }
        if (logbook.SeenLevel >= level || !IsFirstTime && (IsTaken(BattlePassSequenceId.Free) || IsTaken(BattlePassSequenceId.Premium)))
            return Task.CompletedTask;
        if (!IsFirstTime)
            return page.Open(level);
        var explanation = windowProvider.GetPopup<UnlockBattlePassViewModel>(asSingle: true);
        return explanation.ShowAsync(() => explanation.TryShow.Execute(null));

        bool IsTaken(BattlePassSequenceId side) => battlePassSequenceService.GetReward(side, level).IsCollected;
    }
}
