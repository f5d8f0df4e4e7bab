using R3;

namespace Korrin.UI;

/// Opened by the game or by the player.
public enum OpeningReasonType { Auto, Manual }

/// A gift for every day on which the player comes.
public sealed class DailyRewardsPopupViewModel : PopupViewModelBase
{
    public OpeningReasonType OpeningReason { get; set; }
    public IActionCommand Close { get; } = new ActionCommand();
    public ReactiveList<DailyRewardViewModel> Items { get; } = new();
    /// Until the next gift; empty when there is one, or no more.
    public ReactiveProperty<string> TimeLeft { get; } = new("");
}

public sealed class DailyRewardViewModel : RewardCellViewModel;

public sealed class DailyRewardView : RewardCellView<DailyRewardViewModel>;

public sealed class DailyRewardsPopupView : PopupViewBase<DailyRewardsPopupViewModel>
{
    public required Button CloseButton { get; init; }
    public required Transform MemberListParent { get; init; }
    public required SceneObject Waiting { get; init; }
    public required Label TimeLeft { get; init; }

    protected override void OnBind(DailyRewardsPopupViewModel model)
    {
        ShowEach(model.Items, MemberListParent, useDi: true);
        Follow(model.TimeLeft, time =>
        {
            Waiting.IsActive = time.Length > 0;
            TimeLeft.Text = time;
        });
        OnClick(CloseButton, model.Close);
    }
}
