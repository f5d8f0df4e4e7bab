namespace Korrin.UI.ViewMediators;

/// Owns a window that shows one thing the player was given. The game stands still until they have seen it, however the window goes.
public abstract class GiftViewMediator<T>(IWindowModelsFactory windowModelsFactory, IViewNavigationTrackingService viewNavigationTrackingService, IPauseService pauseService)
    : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize where T : class, IWindowViewModelBase
{
    private bool _isEnabled;

    protected T ViewModel { get; private set; } = null!;

    public virtual void Initialize() => ViewModel = windowModelsFactory.BuildFor<T>(this);

    public override void Enable()
    {
        if (!_isEnabled)
        {
            base.Enable();
            pauseService.RequestPause(GetType());
        }
        _isEnabled = true;
        ViewModel.Show.Execute(null);
    }

    public override void Disable()
    {
        if (!_isEnabled) return;
        base.Disable();
        pauseService.ReleasePauseRequest(GetType());
        _isEnabled = false;
    }
}
