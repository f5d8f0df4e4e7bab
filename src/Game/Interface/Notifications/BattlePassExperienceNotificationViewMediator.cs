namespace Korrin.UI;

/// Asks the logbook's button to draw attention to itself.
public sealed record HighlightBattlePassButtonSignal;

/// Runs the bar from page to page.
public sealed class BattlePassExperienceNotificationViewMediator(
    INotificationViewFactory notificationViewFactory,
    ISignalObserver signalObserver,
    IBattlePassProvider battlePassProvider,
    IBattlePassLevelUpNotifier levelUpNotifier
) : NotificationViewMediator<BattlePassExperienceNotificationPayload, BattlePassExperienceNotificationViewModel>(notificationViewFactory)
{
    private ProgressionLevelInfo _after = null!;
    private int _currentLevel;
    private bool _isPageFilled;

    protected override BattlePassExperienceNotificationViewModel MakeViewModel(BattlePassExperienceNotificationPayload payload)
    {
        var gains = payload.BattlePassProgressSnapshots;
        var before = gains[0].Before;
        _after = gains[^1].After;
        _currentLevel = before.Level;
        var hasLevelUp = _isPageFilled = _currentLevel < _after.Level;
        var model = new BattlePassExperienceNotificationViewModel
        {
            TotalExperienceGained = { Value = gains.Sum(gain => gain.ExperienceDifference) },
            CurrentLevelExperience = { Value = before.ExperienceInLevel },
            ExperienceForNextLevel = { Value = before.ExperienceForNextLevel },
            CurrentLevel = { Value = _currentLevel },
            CurrentLevelExperienceGained = { Value = hasLevelUp ? before.ExperienceForNextLevel : _after.ExperienceInLevel },
        };
        model.ShowProgressionAnimationCompleted.AddListener(OnProgressShown);
        model.ShowLevelUpAnimationCompleted.AddListener(OnLevelUpShown);
        return model;
    }

    /// The page is also news if a restart has hidden the bar before it was full.
    protected override void OnHidden()
    {
        if (_isPageFilled)
            levelUpNotifier.Notify(_after.Level);
    }

    private void OnProgressShown()
    {
        if (_currentLevel >= _after.Level)
        {
            ViewModel!.HideNotification.Execute();
            return;
        }
        ViewModel!.ShowLevelUpAnimation.Execute(++_currentLevel);
        signalObserver.Fire(new HighlightBattlePassButtonSignal());
        HapticPlayback.PlayPreset(HapticPresetType.Success);
    }

    private void OnLevelUpShown()
    {
        var hasLevelUp = _currentLevel < _after.Level;
        if (!hasLevelUp && _after.ExperienceInLevel == 0)
        {
            OnProgressShown();
            return;
        }
        var model = ViewModel!;
        model.CurrentLevelExperience.Value = 0;
        model.ExperienceForNextLevel.Value = hasLevelUp
            ? battlePassProvider.Get().GetLevelExperienceRequired(_currentLevel)
            : _after.ExperienceForNextLevel;
        model.CurrentLevelExperienceGained.Value = hasLevelUp ? model.ExperienceForNextLevel.Value : _after.ExperienceInLevel;
        model.CurrentLevel.Value = _currentLevel;
        model.ShowNotification.Execute();
    }
}
