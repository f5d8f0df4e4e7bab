/*
 * Shows a window whose two commands, Back and LookAtFeatureClick, have the same effect here: both
 * hide it. Initialize builds the model and hooks them, so it has to run before OnEnable.
 */
namespace Korrin.UI.ViewMediators;

public sealed class NewFeatureUpdatePopupViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IPauseService pauseService,
    IViewNavigationTrackingService viewNavigationTrackingService
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
{
    private NewFeatureUpdatePopupViewModel _viewModel = null!;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<NewFeatureUpdatePopupViewModel>(this);
        _viewModel.Back.AddListener(Close);
        _viewModel.LookAtFeatureClick.AddListener(Close);
    }

    protected override void OnEnable() => _viewModel.Show.Execute(null);

    private void Close() => _viewModel.Hide.Execute(null);
}
