namespace Korrin.UI.ViewMediators;

/// Shows the player's money at the counter, and keeps speech bubbles off the goods. The counter itself does the rest.
public sealed class SimpleShopPopupViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IInventoryService inventoryService,
    IUINavigator navigator,
    IHeroHands hands
) : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize, ITick, IDisposable
{
    private SimpleShopPopupViewModel _viewModel = null!;
    private bool _isOpen;
    private IDisposable? _cash;

    private HintsPopupViewModel Hints => windowModelsFactory.Build<HintsPopupViewModel>(asSingle: true);

    public void Initialize() => _viewModel = windowModelsFactory.BuildFor<SimpleShopPopupViewModel>(this);

    /// At a counter that the player cannot leave, the key that would close it opens the settings.
    public void Tick()
    {
        if (_isOpen && _viewModel.DisableCloseButton.Value && hands.MayPause && WorldInput.IsPressed("OpenSettings"))
            navigator.Show<SettingsPopupViewModel>(asSingle: true);
    }

    public override void Enable()
    {
        base.Enable();
        Dispose();
        _isOpen = true;
        _cash = inventoryService.GetCash().Subscribe(cash => _viewModel.ResourceAmount.Value = cash);
        Hints.IsWorldQuiet = true;
        _viewModel.Show.Execute(null);
    }

    public override void Disable()
    {
        base.Disable();
        _isOpen = false;
        Hints.IsWorldQuiet = false;
        Dispose();
    }

    public void Dispose() => _cash?.Dispose();
}
