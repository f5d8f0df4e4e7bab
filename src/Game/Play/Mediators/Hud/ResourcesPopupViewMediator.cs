using R3;

namespace Korrin.UI.ViewMediators;

/// Counts the player's money. What is new runs into it.
public sealed class ResourcesPopupViewMediator(IWindowModelsFactory windowModelsFactory, IInventoryService inventoryService, IResourceViewConfiguration resourceViewConfiguration, IPopupProvider popupProvider)
    : IViewMediator, INeedInitialize, IDisposable
{
    private const float CountSeconds = 0.5f;

    private ResourcesPopupViewModel _viewModel = null!;
    private IDisposable? _resourceListener;
    private Tween _cashTween;
    private ResourceType _counter;
    private int _animatedCash;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<ResourcesPopupViewModel>(this);
        _viewModel.SetCounterTo.AddListener(SetCounterTo);
        _viewModel.OpenCashShop.AddListener(() => popupProvider.OpenShop(ShopCategoryName.Currency));
    }

    /// The last kind of money comes back with the window.
    public void Enable() => SetCounterTo(_counter);

    public void Disable() => Dispose();

    public void Dispose()
    {
        _resourceListener?.Dispose();
        _resourceListener = null;
    }

    private void SetCounterTo(ResourceType type)
    {
        _counter = type;
        Resource resource = type == ResourceType.Toxin ? inventoryService.GetToxin() : inventoryService.GetCash();
        _viewModel.Show.Execute(null);
        _viewModel.IsAddVisible.Value = type == ResourceType.Cash;
        _viewModel.ResourceIcon.Value = resourceViewConfiguration.GetIcon(resource);
        _resourceListener?.Dispose();
        _cashTween.Stop(); // else the cash would count on beside the sign of something else
        _resourceListener = resource.Subscribe(type == ResourceType.Toxin ? amount => _viewModel.ResourceAmount.Value = amount : CountCash);
    }

    private void CountCash(int cash)
    {
        if (cash == _viewModel.ResourceAmount.Value) return;
        _cashTween.Stop();
        _cashTween = Tween.Value(() => _animatedCash, cash, CountSeconds, amount => _viewModel.ResourceAmount.Value = _animatedCash = (int)MathF.Round(amount)).With(Ease.QuadOut).InRealTime();
    }
}
