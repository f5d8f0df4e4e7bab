/*
 * Keeps the gift button, its countdown and the matching notification in step with the weekly
 * reward sequence. Refresh computes the state and starts the timer, whose updates call Show again,
 * so the button can become ready while the screen stays open.
 */
namespace Korrin.UI.ViewMediators;

/// The button for today's gift, or the time until the next one. It is unlocked together with the logbook.
public sealed class DailyRewardButtonViewMediator(
    IDailyRewardSequenceProvider dailyRewardSequenceProvider,
    IBattlePassProvider battlePassProvider,
    IVisualNotificationsService notifications,
    IWindowProvider windowProvider
) : IBattleScreenPart
{
    private MainScreenDailyRewardViewModel _button = null!;

    public void Begin(BattleScreenViewModel screen)
    {
        _button = screen.DailyRewardViewModel;
        _button.Click.AddListener(Open);
        _button.UpdateTimer.AddListener(Show);
    }

    public void Refresh()
    {
        // The remaining time is written before the timer starts, so the countdown does not begin
        // from an old value.
        Show();
        _button.StartTimer.Execute();
    }

    private void Show()
    {
        var sequence = dailyRewardSequenceProvider.Get(DailyRewardSequenceId.Weekly);
        // The button also goes away once all rewards of the sequence are collected.
        _button.IsActive.Value = battlePassProvider.Get().IsUnlocked && !sequence.IsAllRewardsCollected;
        _button.IsReady.Value = sequence.HasRewardToCollect;
        _button.TimeLeft.Value = sequence.RemainingTime;
        // The notification counts 1 only if the button is both shown and ready, so a gift that
        // waits behind a hidden button is not announced.
        notifications.SetAmount(
            VisualNotificationsList.WeeklyDailyRewardAvailable,
            _button.IsActive.Value && _button.IsReady.Value ? 1 : 0
        );
    }

    private void Open()
    {
        var popup = windowProvider.GetPopup<DailyRewardsPopupViewModel>(asSingle: true);
        popup.SelectedDailyRewardSet.Value = DailyRewardSequenceId.Weekly.ToString()!;
        popup.OpeningReason = OpeningReasonType.Manual;
        popup.TryShow.Execute(null);
    }
}
