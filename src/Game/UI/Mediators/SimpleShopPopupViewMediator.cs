namespace Korrin.UI.ViewMediators;

/// Counts the player's money at the counter. The counter itself does the rest.
public sealed class SimpleShopPopupViewMediator(IWindowProvider windowProvider, IInventoryService inventoryService) : AbstractPopupViewMediator<SimpleShopPopupViewModel>(windowProvider)
{
    private IDisposable? _cash;

    protected override void OnEnable()
    {
        _cash?.Dispose();
        _cash = inventoryService.GetCash().Subscribe(cash => ViewModel.ResourceAmount.Value = cash);
    }

    protected override void OnDisable() => _cash?.Dispose();
    protected override void OnDispose() => _cash?.Dispose();
}
