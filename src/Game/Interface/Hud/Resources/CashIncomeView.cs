/*
 * Shows income over a head that the view follows each frame. The model's VisualizeCashIncome
 * command starts the count in IncomeView, whose PlayCollectEffect event runs the model's command
 * of that name when the count is done.
 */
using R3;

namespace Korrin.UI;

/// Passive income, shown over the hero's head.
public sealed class CashIncomeViewModel : PopupViewModelBase
{
    public int CashRewardAmount { get; set; }

    /// Where the cash flies from.
    public ReactiveProperty<Transform?> CashSpawnAnchor { get; } = new();
    public ReactiveProperty<Transform?> PlayerHeadPosition { get; } = new();
    public IActionCommand CollectReward { get; } = new ActionCommand();
    public IActionCommand PlayCollectEffect { get; } = new ActionCommand();
    public INotifyCommand<int> VisualizeCashIncome { get; } = new NotifyCommand<int>();
}

public sealed class CashIncomeView : PopupViewBase<CashIncomeViewModel>
{
    public required IncomeView Cash { get; init; }
    public required UiBox CashRoot { get; init; }
    public Vector2 HeadOffset { get; init; } = new(0, 70);
    public Transform? PlayerHeadPosition { get; private set; }

    protected override void OnPrepared() => Cash.IsVisible = false;

    protected override void OnBind(CashIncomeViewModel model)
    {
        Follow(model.PlayerHeadPosition, head => PlayerHeadPosition = head);
        Obey(
            model.VisualizeCashIncome,
            amount =>
            {
                // Must come first: while the object is inactive, PlayCashAnimation only notes the
                // amount as unseen and starts no count.
                Cash.IsVisible = true;
                // Without callbacks the count is display only and moves no resource.
                Cash.PlayCashAnimation(amount, null, null);
            }
        );
        // Here the view writes to the model, which thereby learns where the sign is.
        model.CashSpawnAnchor.Value = Cash.Sign;
        Cash.PlayCollectEffect += model.PlayCollectEffect.Execute;
        // Otherwise binding the same model again would run its command twice per count.
        OnUnbinding(() => Cash.PlayCollectEffect -= model.PlayCollectEffect.Execute);
    }

    protected override void OnFrame()
    {
        // Without a living head the box stays where it is.
        IncomeView.Follow(CashRoot, PlayerHeadPosition, HeadOffset);
        CashRoot.Get<UiGroup>().Alpha = Clock.Scale > 0 ? 1 : 0; // hidden during a pause, because it would cover a window's title
    }
}
