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
                Cash.IsVisible = true;
                Cash.PlayCashAnimation(amount, null, null);
            }
        );
        model.CashSpawnAnchor.Value = Cash.Sign;
        Cash.PlayCollectEffect += model.PlayCollectEffect.Execute;
        OnUnbinding(() => Cash.PlayCollectEffect -= model.PlayCollectEffect.Execute);
    }

    protected override void OnFrame()
    {
        IncomeView.Follow(CashRoot, PlayerHeadPosition, HeadOffset);
        CashRoot.Get<UiGroup>().Alpha = Clock.Scale > 0 ? 1 : 0; // it would hang over a window's title
    }
}

/// How much the player has of one resource.
public sealed class ResourcesPopupViewModel : PopupViewModelBase
{
    public ReactiveProperty<int> ResourceAmount { get; } = new();
    public ReactiveProperty<Sprite?> ResourceIcon { get; } = new();
    public IActionCommand OpenCashShop { get; } = new ActionCommand();
    public ReactiveProperty<bool> IsAddVisible { get; } = new();
    public INotifyCommand<ResourceType> SetCounterTo { get; } = new NotifyCommand<ResourceType>();
}

public sealed class ResourcesPopupView : PopupViewBase<ResourcesPopupViewModel>
{
    public required CountingLabel ResourceLabel { get; init; }
    public required Picture ResourceIcon { get; init; }
    public required Button ShopButton { get; init; }

    protected override void OnBind(ResourcesPopupViewModel model)
    {
        Follow(model.ResourceAmount, amount => ResourceLabel.Value = amount);
        Follow(
            model.ResourceIcon,
            icon =>
            {
                ResourceIcon.Sprite = icon;
                ResourceLabel.BeginAnew();
            }
        );
        OnClick(ShopButton, model.OpenCashShop);
        Follow(model.IsAddVisible, isVisible => ShopButton.SceneObject.IsActive = isVisible);
    }
}
