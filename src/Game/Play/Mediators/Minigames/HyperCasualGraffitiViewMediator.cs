/*
 * Shows the graffiti popup and holds a pause request from Enable to Disable. The view model's
 * Close command only hides the window; the pause ends when Disable runs.
 */
namespace Korrin.UI.ViewMediators;

/// Pauses the game while the player rubs a picture free.
public sealed class HyperCasualGraffitiViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService
) : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize
{
    private HyperCasualGraffitiPopupViewModel _viewModel = null!;
    private bool _isEnabled;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<HyperCasualGraffitiPopupViewModel>(this);
        _viewModel.Close.AddListener(() => _viewModel.Hide.Execute(null));
    }

    public override void Enable()
    {
        base.Enable();
        _viewModel.Show.Execute(null);
        // Keeps requests and releases in pairs: a second Enable asks for no second pause, and a
        // Disable without an Enable before it releases nothing.
        if (!_isEnabled)
            pauseService.RequestPause(GetType());
        _isEnabled = true;
    }

    public override void Disable()
    {
        base.Disable();
        if (_isEnabled)
            pauseService.ReleasePauseRequest(GetType());
        _isEnabled = false;
    }
}
