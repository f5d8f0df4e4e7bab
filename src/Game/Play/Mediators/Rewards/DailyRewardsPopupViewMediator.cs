/*
 * Keeps the window of daily gifts up to date while it is open and hands over the current gift.
 * OnEnable starts a coroutine that rebuilds the state of the cards from the selected sequence once
 * a second, and OnDisable stops it. Depending on the configured view type, the gift is taken by
 * the shared button or by a card; both paths end in Collect, which claims or queues the content
 * and hides the window.
 */
namespace Korrin.UI.ViewMediators;

/// Grants today's gift, and shows the time until the next one.
public sealed class DailyRewardsPopupViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    IAssetDatabase assetDatabase,
    IContentItemViewModelFactory items,
    IDailyRewardSequenceProvider dailyRewardSequenceProvider,
    IDailyRewardSequenceService dailyRewardSequenceService,
    IContentClaimController contentClaimController,
    IDailyRewardViewConfiguration dailyRewardViewConfiguration,
    SkillGiftStand skillGiftStand
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
{
    private readonly CoroutineContainer _countdown = new();
    private DailyRewardsPopupViewModel _viewModel = null!;

    /// <summary>
    /// Read anew from the view model on each use, so SelectedDailyRewardSet has to be filled before
    /// the window is enabled.
    /// </summary>
    private DailyRewardSequenceId Selected => new(_viewModel.SelectedDailyRewardSet.Value);

    /// Whether one button takes the gift; otherwise today's card does.
    private bool HasButton => dailyRewardViewConfiguration.Get().Type != DailyRewardViewType.Default;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<DailyRewardsPopupViewModel>(this);
        _viewModel.Close.AddListener(() => _viewModel.Hide.Execute(null));
        _viewModel.ClaimReward.AddListener(Collect);
    }

    protected override void OnEnable()
    {
        _viewModel.Show.Execute(null);
        _countdown.Start(Watch());
        var sequence = dailyRewardSequenceProvider.Get(Selected);
        Analytics.DailyRewardScreenOpenedEvent(
            sequence.HasRewardToCollect ? sequence.LastCollectedDay + 1 : -1,
            _viewModel.OpeningReason.ToString()
        );
    }

    protected override void OnDisable()
    {
        _countdown.Stop();
        skillGiftStand.Clear();
        Analytics.DailyRewardScreenClosedEvent();
    }

    private Routine Watch()
    {
        // Refreshes at once and then every real second. This moves the countdown on, and also
        // turns the next card to Available if its time comes while the window is open.
        while (true)
        {
            Refresh();
            yield return Wait.RealSeconds(1);
        }
    }

    private void Refresh()
    {
        var sequence = dailyRewardSequenceProvider.Get(Selected);
        var days = dailyRewardSequenceService.GetDailyRewards(Selected);
        var looks = dailyRewardViewConfiguration.Get();
        var hasButton = HasButton;
        _viewModel.BackgroundSprite.Value = assetDatabase.GetSprite(looks.BackgroundSprite);
        _viewModel.RewardWrapperColor.Value = looks.RewardWrapperColor;
        _viewModel.ButtonSprite.Value = Find(looks.ButtonSprite);
        // Surplus cards are cut from the end, so that card i keeps belonging to day i when a
        // sequence has fewer days than the one shown before.
        while (_viewModel.Items.Count > days.Count)
            _viewModel.Items.RemoveAt(_viewModel.Items.Count - 1);
        for (var i = 0; i < days.Count; i++)
        {
            var day = days[i];
            if (i == _viewModel.Items.Count)
                _viewModel.Items.Add(Make(day.Day));
            var cell = _viewModel.Items[i];
            cell.Fill(items.CreateItemViewModel(day.RewardContent), day.LocalizedRewardLabelKey);
            cell.IsHighlighted.Value = day.IsHighlighted;
            // With LastCollectedDay at 3, days 1 to 3 are Collected and days from 5 on are
            // Unavailable. Day 4 is Available if its reward can be taken now, and NextDay if the
            // player still has to wait.
            cell.State.Value =
                day.Day <= sequence.LastCollectedDay ? RewardCellState.Collected
                : day.Day > sequence.LastCollectedDay + 1 ? RewardCellState.Unavailable
                : sequence.HasRewardToCollect ? RewardCellState.Available
                : RewardCellState.NextDay;
            // The highlight wins over the state. The state must be set above, because the choice
            // between the other two backgrounds reads it.
            var ground =
                day.IsHighlighted ? looks.HighlightedBackground
                : cell.State.Value == RewardCellState.Available ? day.AvailableBackgroundSpriteId
                : day.UnavailableBackgroundSpriteId;
            cell.RewardBg.Value = Find(ground);
            cell.HighlightedBorder.Value = day.IsHighlighted ? assetDatabase.GetSprite(looks.HighlightedBorder) : null;
            cell.Note.Value =
                !hasButton && cell.State.Value == RewardCellState.Available ? "common_button/Free"
                : hasButton && day is { IsHighlighted: true, RewardContent.Content: CharacterContent } ? "daily/Hero"
                : "";
            // Only the card that is next in line gets a live preview, and only if it holds a
            // skill. Other cards are set to null, which clears a preview left from an earlier
            // refresh.
            cell.SkillPreview.Value =
                cell.State.Value is RewardCellState.Available or RewardCellState.NextDay && day.RewardContent.Content is SkillContent skill
                    ? skillGiftStand.Show(skill.SkillId)
                    : null;
        }
        _viewModel.IsCollectButtonActive.Value = sequence.HasRewardToCollect && hasButton;
        // Null means there is nothing to count down to: a gift is waiting, or the sequence is
        // finished.
        _viewModel.TimeLeft.Value = sequence.HasRewardToCollect || sequence.IsAllRewardsCollected ? null : sequence.RemainingTime;
    }

    private Sprite? Find(SpriteAssetId? id) => id is null ? null : assetDatabase.GetSprite(id);

    private DailyRewardViewModel Make(int day)
    {
        var cell = new DailyRewardViewModel { Number = { Value = day } };
        // HasButton is asked at the click and not when the card is made, because cards are reused
        // while the configuration is read anew.
        cell.ObtainReward.AddListener(() =>
        {
            if (!HasButton)
                Collect();
        });
        return cell;
    }

    /// Takes today's gift. If the game opened the window by itself, the gift is queued, and the service that opened the window shows it
    /// later.
    private void Collect()
    {
        // A null result means nothing was given; the window then just closes.
        var given = dailyRewardSequenceService.CollectCurrentDailyReward(Selected);
        if (given is not null && _viewModel.OpeningReason == OpeningReasonType.Auto)
            contentClaimController.EnqueueContent(given);
        else if (given is not null)
            contentClaimController.ClaimContent(given); // while the window is open, because in the street it would wait for a rest
        _viewModel.Hide.Execute(null);
    }
}

internal static class RewardCellExtensions
{
    /// <summary>
    /// Shared by the logbook and the daily gifts. An amount whose label is hidden is passed on as
    /// 0, and a missing label becomes an empty text.
    /// </summary>
    public static void Fill(this RewardCellViewModel cell, ContentItemViewModel item, LocalizationId? label)
    {
        cell.RewardImage.Value = item.IconSprite.Value;
        cell.RewardAmount.Value = item.ShowAmountLabel.Value ? item.Amount.Value : 0;
        cell.RewardLabel.Value = label?.ToString() ?? "";
    }
}
