namespace Korrin.UI.ViewMediators;

/// The game stands still while the player decides.
public sealed class RespawnViewMediator(IWindowModelsFactory windowModelsFactory, IViewNavigationTrackingService viewNavigationTrackingService, IPauseService pauseService)
    : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize
{
    private RespawnViewModel _respawnViewModel = null!;
    private bool _isEnabled;

    public void Initialize() => _respawnViewModel = windowModelsFactory.BuildFor<RespawnViewModel>(this);

    public override void Enable()
    {
        base.Enable();
        _respawnViewModel.Show.Execute(null);
        if (!_isEnabled) pauseService.RequestPause(GetType());
        _isEnabled = true;
    }

    public override void Disable()
    {
        base.Disable();
        if (_isEnabled) pauseService.ReleasePauseRequest(GetType());
        _isEnabled = false;
    }
}
