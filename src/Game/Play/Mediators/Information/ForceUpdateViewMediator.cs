/*
 * Shows the update banner if the service allows it and reports showing, clicking and closing to
 * the analytics. The update click opens the page from ServiceData but leaves the window open; the
 * Close command hides it.
 */
namespace Korrin.UI.ViewMediators;

/// Asks for an update when the configuration requires a newer version.
public sealed class ForceUpdateViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    IConfigProviderService configProviderService,
    IForceUpdateService forceUpdateService
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
{
    private ForceUpdateViewModel _viewModel = null!;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<ForceUpdateViewModel>(this);
        _viewModel.UpdateClick.AddListener(() =>
        {
            WebPage.Open((configProviderService.Get<ServiceData>() ?? new()).PlaymarketUrl);
            Analytics.ForceUpdateButtonPressed();
        });
        _viewModel.Close.AddListener(() =>
        {
            Analytics.ForceUpdateBannerClosed();
            _viewModel.Hide.Execute(null);
        });
    }

    protected override void OnEnable()
    {
        // A refused banner returns early, so neither the analytics nor the service records it as
        // shown.
        if (!forceUpdateService.CanShow())
        {
            _viewModel.Hide.Execute(null);
            return;
        }
        Analytics.ForceUpdateBannerShown();
        _viewModel.Show.Execute(null);
        // A player who may not skip the update gets no close button.
        _viewModel.HasCloseButton.Value = forceUpdateService.CanSkip;
        forceUpdateService.OnShow();
    }
}
