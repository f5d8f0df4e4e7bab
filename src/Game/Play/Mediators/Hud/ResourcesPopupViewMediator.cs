using R3;

namespace Korrin.UI.ViewMediators;

/// Shows the player's money. New money counts up. Money that comes with thanks is added only after these were shown.
public sealed class ResourcesPopupViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IInventoryService inventoryService,
    IResourceViewConfiguration resourceViewConfiguration,
    IPopupProvider popupProvider,
    IBattlePassProvider battlePassProvider,
    IViewNavigationTrackingService views,
    PendingThanks thanks
) : IViewMediator, INeedInitialize, IDisposable
{
    private const float CountSeconds = 0.5f;

    private ResourcesPopupViewModel _viewModel = null!;
    private IDisposable? _resourceListener;
    private IDisposable? _thanksListener;
    private Tween _cashTween;
    private ResourceType _counter;
    private int _animatedCash;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<ResourcesPopupViewModel>(this);
        // Cash from an earlier session is not counted up.
        _viewModel.ResourceAmount.Value = _animatedCash = inventoryService.GetCash().Amount;
        _viewModel.SetCounterTo.AddListener(SetCounterTo);
        views.CurrentViewChanged += OfferMore;
        views.CurrentViewChanged += CountAll;
        _thanksListener = thanks.Cash.Subscribe(_ => CountAnew());
        _viewModel.OpenCashShop.AddListener(() => popupProvider.OpenShop(ShopCategoryName.Currency));
    }

    /// Shows the resource that was shown last.
    public void Enable() => SetCounterTo(_counter);

    public void Disable()
    {
        _resourceListener?.Dispose();
        _resourceListener = null;
    }

    public void Dispose()
    {
        views.CurrentViewChanged -= OfferMore;
        views.CurrentViewChanged -= CountAll;
        _thanksListener?.Dispose();
        _resourceListener?.Dispose();
        _resourceListener = null;
    }

    private void SetCounterTo(ResourceType type)
    {
        _counter = type;
        Resource resource = type == ResourceType.Toxin ? inventoryService.GetToxin() : inventoryService.GetCash();
        _viewModel.Show.Execute(null);
        OfferMore(views.CurrentViewName, "");
        _viewModel.ResourceIcon.Value = resourceViewConfiguration.GetIcon(resource);
        _resourceListener?.Dispose();
        _cashTween.Stop(); // otherwise the cash would count on beside the icon of another resource
        _resourceListener = resource.Subscribe(type == ResourceType.Toxin ? amount => _viewModel.ResourceAmount.Value = amount : CountCash);
    }

    /// Shows the button for buying cash once the shop is unlocked, but not while a gift is shown.
    private void OfferMore(string view, string before) =>
        _viewModel.IsAddVisible.Value =
            _counter == ResourceType.Cash
            && battlePassProvider.Get().IsUnlocked
            && view is nameof(BattleScreenViewMediator) or nameof(HeroesScreenViewMediator);

    /// A player who opens another window, such as the shop, sees the full amount at once. In the window with the thanks it still has to fly
    /// to the counter.
    private void CountAll(string view, string before)
    {
        if (view is not (nameof(BattleScreenViewMediator) or nameof(ClaimCashScreenViewMediator)))
            thanks.Cash.Value = 0;
    }

    private void CountAnew()
    {
        if (_resourceListener is not null && _counter == ResourceType.Cash)
            CountCash(inventoryService.GetCash().Amount);
    }

    private void CountCash(int cash)
    {
        _cashTween.Stop();
        cash = Math.Max(0, cash - thanks.Cash.Value);
        if (cash == _viewModel.ResourceAmount.Value)
            return;
        _cashTween = Tween
            .Value(
                () => _animatedCash,
                cash,
                CountSeconds,
                amount => _viewModel.ResourceAmount.Value = _animatedCash = (int)MathF.Round(amount)
            )
            .With(Ease.QuadOut)
            .InRealTime();
    }
}
