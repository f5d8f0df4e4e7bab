/*
 * Lets the player open the Facebook or Instagram page and pays cash afterwards. OnEnable asks the
 * service whether the offer may be shown, then shows the window and the state of both links. A
 * click runs Visit, which records it, opens the page and enables the collect wrapper after a short
 * wait. Closing that wrapper runs PayReward, which also closes the window once the service reports
 * that all links are visited.
 */
namespace Korrin.UI.ViewMediators;

/// Gives a reward for visiting the game's community pages.
public sealed class CommunityLinkViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IPauseService pauseService,
    IWindowProvider windowProvider,
    IConfigProviderService configProviderService,
    CashFlight cashFlight,
    ICommunityLinkService communityLinkService,
    IViewNavigationTrackingService viewNavigationTrackingService
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
{
    /// Real seconds between opening the page and offering the reward.
    private const float RewardDelay = 0.3f;

    private CommunityLinkViewModel _viewModel = null!;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<CommunityLinkViewModel>(this);
        _viewModel.Close.AddListener(Close);
        _viewModel.OpenFacebookUrl.AddListener(() => Visit(CommunityType.Facebook).Forget());
        _viewModel.OpenInstagramUrl.AddListener(() => Visit(CommunityType.Instagram).Forget());
        _viewModel.CloseCollectWrapper.AddListener(() =>
        {
            PayReward();
            _viewModel.IsCollectWrapperEnabled.Value = false;
        });
    }

    protected override void OnEnable()
    {
        // A refused offer hides the window and returns before ShowOffer, so the service is not
        // told of an offer the player did not get.
        if (!communityLinkService.CanShowOffer(_viewModel.OfferShowReason))
        {
            Close();
            return;
        }
        _viewModel.Show.Execute(null);
        ShowLinks();
        communityLinkService.ShowOffer();
    }

    private async Task Visit(CommunityType type)
    {
        communityLinkService.ClickLink(type);
        WebPage.Open(PageOf(type));
        // The click has just been recorded, so the link states are read again.
        ShowLinks();
        await Wait.RealSeconds(RewardDelay);
        _viewModel.IsCollectWrapperEnabled.Value = true;
    }

    private void ShowLinks()
    {
        _viewModel.FacebookLinkState.Value = StateOf(CommunityType.Facebook);
        _viewModel.InstagramLinkState.Value = StateOf(CommunityType.Instagram);

        CommunityLinkState StateOf(CommunityType type) =>
            communityLinkService.IsLinkVisited(type) ? CommunityLinkState.Visited : CommunityLinkState.NotVisited;
    }

    private string PageOf(CommunityType type)
    {
        // Without a ServiceData configuration, a newly created one supplies the addresses.
        var pages = configProviderService.Get<ServiceData>() ?? new();
        return type switch
        {
            CommunityType.Facebook => pages.FacebookUrl,
            CommunityType.Instagram => pages.InstagramUrl,
            _ => throw new NotImplementedException($"The community url of type {type} is not supported"),
        };
    }

    /// <summary>
    /// Brings up the cash counter and the flying money, starts the flight and then has the service
    /// apply the reward. The counter is hidden by the callback given to the flight, not by this
    /// method.
    /// </summary>
    private void PayReward()
    {
        var reward = communityLinkService.CashReward;
        var counter = windowProvider.GetPopup<ResourcesPopupViewModel>(true);
        counter.TryShow.Execute(null);
        // Has to follow TryShow: ResourcesPopupViewMediator sets this flag itself when it is
        // enabled and could show the button again.
        counter.IsAddVisible.Value = false;
        windowProvider.GetPopup<MoveResourcePopupViewModel>(true).TryShow.Execute(null);
        cashFlight.Start(reward.Amount, () => counter.Hide.Execute(null));
        communityLinkService.ApplyReward();
        // While a link is still unvisited, the window stays open for it.
        if (communityLinkService.IsAllLinkVisited)
            Close();
    }

    private void Close() => _viewModel.Hide.Execute(null);
}
