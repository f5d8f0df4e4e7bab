namespace Korrin.UI.ViewMediators;

/// Fills the logbook, and gives what its pages hold.
public sealed class BattlePassViewMediator(
    IWindowModelsFactory windowModelsFactory, IUINavigator navigator, IViewNavigationTrackingService viewNavigationTrackingService, IPauseService pauseService,
    IBattlePassProvider battlePassProvider, IBattlePassSequenceService battlePassSequenceService, IContentItemViewModelFactory items, IAssetDatabase assetDatabase,
    ICharacterSkinUnlockNotificationService skinNotifications, IContentClaimController contentClaimController, ISignalObserver signalObserver)
    : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
{
    private const string Free = "Free", Premium = "Premium";

    private BattlePassScreenModel _viewModel = null!;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<BattlePassScreenModel>(this);
        _viewModel.Close.AddListener(() => navigator.Back());
    }

    protected override void OnEnable()
    {
        _viewModel.Show.Execute(null);
        Refresh();
        Analytics.ProgressionScreenOpened();
    }

    private void Refresh()
    {
        var level = battlePassProvider.Get().LevelInfo;
        _viewModel.SetExperience.Execute(level.Level, level.ExperienceInLevel, level.ExperienceForNextLevel, level.IsMaxLevel);
        Refresh(_viewModel.TopElements, Free, level.Level);
        Refresh(_viewModel.BottomElements, Premium, level.Level);
    }

    private void Refresh(ReactiveList<BattlePassScreenElementModel> cells, string side, int level)
    {
        var rewards = battlePassSequenceService.GetRewards(new(side));
        for (var i = 0; i < rewards.Count; i++)
        {
            if (i == cells.Count) cells.Add(Make(side, rewards[i].Level));
            var (cell, reward) = (cells[i], rewards[i]);
            cell.Fill(items.CreateItemViewModel(reward.RewardContent), reward.LocalizedRewardLabelKey);
            cell.RewardBg.Value = reward.BackgroundAssetId is { } ground ? assetDatabase.GetSprite(ground) : null;
            cell.IsHighlighted.Value = reward.RewardContent.Content is CharacterContent;
            cell.State.Value = reward.IsCollected ? RewardCellState.Collected : level < reward.Level ? RewardCellState.Unavailable : RewardCellState.Available;
        }
    }

    private BattlePassScreenElementModel Make(string side, int level)
    {
        var cell = new BattlePassScreenElementModel { SequenceId = side, Number = { Value = level } };
        cell.ObtainReward.AddListener(() => Collect(cell));
        return cell;
    }

    private void Collect(BattlePassScreenElementModel cell)
    {
        var (side, level) = (new BattlePassSequenceId(cell.SequenceId), cell.Number.Value);
        // It is shown here; nobody need tell of it again.
        if (battlePassSequenceService.GetReward(side, level).RewardContent.Content is CharacterSkinProgressionRewardContent skin) skinNotifications.ExcludeSkinFromNotifications(skin.CharacterSkinId);
        var given = battlePassSequenceService.CollectReward(side, level);
        Refresh();
        if (given is null) return;
        signalObserver.Fire(new BattlePassRewardCollectedSignal(cell.SequenceId == Premium, level, given));
        // Cash is seen in the purse above.
        contentClaimController.ClaimContent(given, null, typeof(ResourceContent));
    }
}
