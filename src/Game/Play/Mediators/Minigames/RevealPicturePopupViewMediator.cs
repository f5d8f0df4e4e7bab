/*
 * Lets the GoOn command hide the picture popup and leaves the rest to the base class.
 */
namespace Korrin.UI.ViewMediators;

public sealed class RevealPicturePopupViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService
) : GiftViewMediator<RevealPicturePopupViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    public override void Initialize()
    {
        // Must come first, because the listener below needs ViewModel, which this class does not
        // set.
        base.Initialize();
        ViewModel.GoOn.AddListener(() => ViewModel.Hide.Execute(null));
    }
}
