/*
 * Offers the Discord page named in the configuration. Join opens the page and then hides the
 * window, while Close only hides it. Initialize builds the model and hooks both commands, so it
 * has to run before OnEnable shows the window.
 */
namespace Korrin.UI.ViewMediators;

public sealed class DiscordPopupViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IPauseService pauseService,
    IViewNavigationTrackingService viewNavigationTrackingService,
    ICommunityLinkConfiguration communityLinkConfiguration
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
{
    private DiscordPopupViewModel _viewModel = null!;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<DiscordPopupViewModel>(this);
        _viewModel.Close.AddListener(Close);
        _viewModel.Join.AddListener(() =>
        {
            WebPage.Open(communityLinkConfiguration.DiscordUrl);
            Close();
        });
    }

    protected override void OnEnable() => _viewModel.Show.Execute(null);

    private void Close() => _viewModel.Hide.Execute(null);
}
