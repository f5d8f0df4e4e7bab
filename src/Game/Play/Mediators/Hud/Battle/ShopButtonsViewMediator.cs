namespace Korrin.UI.ViewMediators;

/// The buttons for the shop, which is unlocked together with the logbook: its own button, and the sea chest whenever it is available again.
public sealed class ShopButtonsViewMediator(
    IBattlePassProvider battlePassProvider,
    IGameStateStorage gameStateStorage,
    IDateTimeProvider dateTimeProvider,
    IShopAdsConfiguration shopAdsConfiguration,
    IUINavigator navigator,
    ISignalObserver signals
) : IBattleScreenPart
{
    private readonly CoroutineContainer _waiting = new();
    private BattleScreenViewModel _screen = null!;

    public void Begin(BattleScreenViewModel screen)
    {
        _screen = screen;
        screen.OpenCashShop.AddListener(OpenShop);
        screen.OfferViewModel.ClickToOffer.AddListener(OpenChest);
    }

    public void Refresh() => _screen.IsShopOpen.Value = battlePassProvider.Get().IsUnlocked;

    public void Enable() => _waiting.Start(WaitForChest());

    public void Disable() => _waiting.Stop();

    private Routine WaitForChest()
    {
        var chest = _screen.OfferViewModel;
        chest.TimeLeft.Value = "common_button/Free";
        while (true)
        {
            var isThere =
                _screen.IsShopOpen.Value && gameStateStorage.Get().ShopState.AdRefreshTime <= dateTimeProvider.UtcNow.ToLocalTime();
            if (isThere && !chest.IsActive.Value)
                signals.Fire(new SupporterGiftAnalyticSignal());
            chest.IsActive.Value = isThere;
            yield return Wait.RealSeconds(1);
        }
    }

    private void OpenShop() => navigator.Show<ShopPopupViewModel>(asSingle: true);

    private void OpenChest() =>
        navigator
            .Show<ShopPopupViewModel>(asSingle: true)
            .SelectAvailableOffer.Execute(ShopCategoryName.Currency.ToString()!, [shopAdsConfiguration.OfferId.ToString()!]);
}
