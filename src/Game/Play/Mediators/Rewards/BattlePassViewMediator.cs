/*
 * Mirrors the state of the battle pass in two rows of cells, free on top and premium below.
 * OnEnable shows the window, fills it and subscribes to BattlePassRewardCollectedSignal, so that a
 * collected reward refreshes both rows while the window is open. A click on a cell goes to the
 * collecting mediator, and the cells change only with the next refresh. Live hero figures last
 * from a refresh until OnDisable.
 */
namespace Korrin.UI.ViewMediators;

/// Fills the logbook, and grants the rewards of its pages.
public sealed class BattlePassViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IUINavigator navigator,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    IBattlePassProvider battlePassProvider,
    IBattlePassSequenceService battlePassSequenceService,
    IContentItemViewModelFactory items,
    IAssetDatabase assetDatabase,
    IBattlePassSequenceConfiguration battlePassSequenceConfiguration,
    BattlePassCollectRewardViewMediator reward,
    LogbookFigures figures,
    ISignalObservable signalObservable
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
{
    private BattlePassScreenModel _viewModel = null!;

    /// The last filled page that the player has seen in this window since the start of the game.
    public int SeenLevel { get; private set; }

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<BattlePassScreenModel>(this);
        _viewModel.Close.AddListener(() => navigator.Back());
    }

    protected override void OnEnable()
    {
        _viewModel.Show.Execute(null);
        Refresh();
        signalObservable.Subscribe<BattlePassRewardCollectedSignal>(Refresh);
        Analytics.ProgressionScreenOpened();
        if (battlePassProvider.Get().ProgressionScreenShown)
            return;
        // The flag is set before FirstShow runs, so later openings return above. LogbookNews reads
        // the same flag to decide whether the explanation is still needed.
        battlePassProvider.Get().ShowProgressionScreen();
        _viewModel.FirstShow.Execute();
    }

    protected override void OnDisable()
    {
        signalObservable.Unsubscribe<BattlePassRewardCollectedSignal>(Refresh);
        figures.Leave();
    }

    private void Refresh()
    {
        var level = battlePassProvider.Get().LevelInfo;
        // LogbookNews compares this with the level it wants to announce and stays silent about
        // pages up to it.
        SeenLevel = level.Level;
        Refresh(_viewModel.TopElements, BattlePassSequenceId.Free, level.Level);
        Refresh(_viewModel.BottomElements, BattlePassSequenceId.Premium, level.Level);
        _viewModel.MiddleSliderValue.Value = battlePassSequenceConfiguration.GetSliderValue(level.Level);
        _viewModel.SetExperience.Execute(level.Level, level.ExperienceInLevel, level.ExperienceForNextLevel, level.IsMaxLevel);
        _viewModel.SnapToCurrentElement.Execute(battlePassProvider.Get().FindMinimumRewardLevel());
    }

    private void Refresh(ReactiveList<BattlePassScreenElementModel> cells, BattlePassSequenceId side, int level)
    {
        var rewards = battlePassSequenceService.GetRewards(side);
        var next = battlePassProvider.Get().FindMinimumRewardLevel();
        for (var i = 0; i < rewards.Count; i++)
        {
            // Cells are matched to rewards by position and reused. A cell gets its level only when
            // it is made, so the order of the rewards has to stay the same between refreshes.
            if (i == cells.Count)
                cells.Add(Make(side, rewards[i].Level));
            var cell = cells[i];
            var reward = rewards[i];
            cell.Fill(items.CreateItemViewModel(reward.RewardContent), reward.LocalizedRewardLabelKey);
            cell.RewardBg.Value = reward.BackgroundAssetId is { } ground ? assetDatabase.GetSprite(ground) : null;
            cell.RewardScale.Value = reward.IconScale;
            cell.IsHighlighted.Value = reward.RewardContent.Content is CharacterContent;
            // This has to follow Fill, which has just put the flat icon back. For a figure that
            // already exists, Show restores its live picture over that icon.
            if (reward is { IsCollected: false, RewardContent.Content: CharacterContent hero })
                figures.Show(cell, hero.CharacterId);
            cell.IsNext = !reward.IsCollected && reward.Level == next;
            // Collected is tested first. At level 5 an uncollected reward of page 5 is Available,
            // since 5 < 5 is false, and one of page 6 is Unavailable.
            cell.State.Value =
                reward.IsCollected ? RewardCellState.Collected
                : level < reward.Level ? RewardCellState.Unavailable
                : RewardCellState.Available;
        }
    }

    private BattlePassScreenElementModel Make(BattlePassSequenceId side, int level)
    {
        var cell = new BattlePassScreenElementModel { SequenceId = side.ToString()!, Number = { Value = level } };
        cell.AskTooEarly.AddListener(_viewModel.ShowTip.Execute);
        cell.ObtainReward.AddListener(() => reward.Collect(new(cell.SequenceId), cell.Number.Value));
        return cell;
    }
}
