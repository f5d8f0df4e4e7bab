/*
 * Asks the player to go on after the gamepad was lost. Input.PadLost calls Ask, which requests the
 * popup as soon as the hero's hands allow a pause; OnEnable then shows the model. Dispose ends the
 * listening.
 */
namespace Korrin.UI.ViewMediators;

public sealed class PadLostPopupViewMediator(
    IWindowProvider windowProvider,
    IWindowModelsFactory windowModelsFactory,
    IPauseService pauseService,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IHeroHands hands
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize, IDisposable
{
    private PadLostPopupViewModel _viewModel = null!;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<PadLostPopupViewModel>(this);
        _viewModel.GoOn.AddListener(() => _viewModel.Hide.Execute(null));
        Input.PadLost += Ask;
    }

    public void Dispose() => Input.PadLost -= Ask;

    protected override void OnEnable() => _viewModel.Show.Execute(null);

    private void Ask() => AskInTheLight().Forget();

    private async Task AskInTheLight()
    {
        // The pad is checked again only after a wait, in which it may have returned. If a pause is
        // possible at once, the popup follows directly.
        if (!hands.MayPause)
        {
            await Wait.Until(() => hands.MayPause);
            if (Input.Kind == InputKind.Pad)
                return; // it is back
        }
        windowProvider.GetPopup<PadLostPopupViewModel>(asSingle: true).TryShow.Execute(null);
    }
}
