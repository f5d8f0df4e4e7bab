namespace Korrin.UI.ViewMediators;

/// Opens a page that has just been filled, the first one with a word on what a logbook is. Fights and other windows come first.
public sealed class LogbookNews(
    BattlePassLevelUpViewMediator page, IPopupProvider popupProvider, IPlayerInBattleStatusProvider battle, IViewNavigationTrackingService views) : IBattlePassLevelUpNotifier, IDisposable
{
    private readonly CoroutineContainer _waiting = new();

    public void Notify(int level) => _waiting.Start(OpenInPeace(level));
    public void Dispose() => _waiting.Stop();

    private Routine OpenInPeace(int level)
    {
        while (battle.IsInBattle.CurrentValue || !views.IsCurrentViewBattleScreen) yield return Wait.Frame;
        if (level == 1) popupProvider.Show<UnlockBattlePassViewModel>(null, true);
        else page.Open(level);
    }
}
