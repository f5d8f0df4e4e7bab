namespace Korrin.UI.ViewMediators;

public sealed class RevealPicturePopupViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService
) : GiftViewMediator<RevealPicturePopupViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService);
