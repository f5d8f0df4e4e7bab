namespace Korrin.UI.ViewMediators;

/// Shows the player's money at the counter, and keeps speech bubbles off the goods. The counter itself does the rest.
public sealed class SimpleShopPopupViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IInventoryService inventoryService
) : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize, IDisposable
{
    private SimpleShopPopupViewModel _viewModel = null!;
    private IDisposable? _cash;

    private HintsPopupViewModel Hints => windowModelsFactory.Build<HintsPopupViewModel>(asSingle: true);

    public void Initialize() => _viewModel = windowModelsFactory.BuildFor<SimpleShopPopupViewModel>(this);

    public override void Enable()
    {
        base.Enable();
        Dispose();
        _cash = inventoryService.GetCash().Subscribe(cash => _viewModel.ResourceAmount.Value = cash);
        Hints.IsWorldQuiet = true;
        _viewModel.Show.Execute(null);
    }

    public override void Disable()
    {
        base.Disable();
        Hints.IsWorldQuiet = false;
        Dispose();
    }

    public void Dispose() => _cash?.Dispose();
}
