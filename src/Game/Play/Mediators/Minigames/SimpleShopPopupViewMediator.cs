namespace Korrin.UI.ViewMediators;

/// Counts the player's money at the counter. The counter itself does the rest.
public sealed class SimpleShopPopupViewMediator(IWindowModelsFactory windowModelsFactory, IViewNavigationTrackingService viewNavigationTrackingService, IInventoryService inventoryService)
    : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize, IDisposable
{
    private SimpleShopPopupViewModel _viewModel = null!;
    private IDisposable? _cash;

    public void Initialize() => _viewModel = windowModelsFactory.BuildFor<SimpleShopPopupViewModel>(this);

    public override void Enable()
    {
        base.Enable();
        Dispose();
        _cash = inventoryService.GetCash().Subscribe(cash => _viewModel.ResourceAmount.Value = cash);
        _viewModel.Show.Execute(null);
    }

    public override void Disable()
    {
        base.Disable();
        Dispose();
    }

    public void Dispose() => _cash?.Dispose();
}
