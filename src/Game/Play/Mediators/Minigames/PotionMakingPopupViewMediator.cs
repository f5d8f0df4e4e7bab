/*
 * Shows the potion popup on Enable, with the view model built in Initialize. VirtualCursorService
 * compares the current view's name with the name of this class to offer gamepads a pointer.
 */
namespace Korrin.UI.ViewMediators;

public sealed class PotionMakingPopupViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService
) : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize
{
    private PotionMakingPopupViewModel _viewModel = null!;

    public void Initialize() => _viewModel = windowModelsFactory.BuildFor<PotionMakingPopupViewModel>(this);

    public override void Enable()
    {
        base.Enable();
        _viewModel.Show.Execute(null);
    }
}
