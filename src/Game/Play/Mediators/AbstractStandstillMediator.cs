namespace Korrin.UI.ViewMediators;

/// Controls a window that pauses the game.
public abstract class AbstractStandstillMediator(IViewNavigationTrackingService viewNavigationTrackingService, IPauseService pauseService)
    : ViewNavigationTrackingMediator(viewNavigationTrackingService)
{
    protected bool IsEnabled { get; private set; }

    public sealed override void Enable()
    {
        if (IsEnabled)
            return;
        IsEnabled = true;
        base.Enable();
        pauseService.RequestPause(GetType());
        OnEnable();
    }

    public sealed override void Disable()
    {
        if (!IsEnabled)
            return;
        IsEnabled = false;
        base.Disable();
        pauseService.ReleasePauseRequest(GetType());
        OnDisable();
    }

    /// Shows the window, or hides it again at once.
    protected abstract void OnEnable();

    protected virtual void OnDisable() { }
}
