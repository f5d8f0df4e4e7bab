namespace Korrin.UI.ViewMediators;

/// Tells who is open by the name of its own class.
public abstract class ViewNavigationTrackingMediator(IViewNavigationTrackingService viewNavigationTrackingService) : IViewMediator
{
    public virtual void Enable() => viewNavigationTrackingService.ShowView(GetType().Name);

    public virtual void Disable() => viewNavigationTrackingService.HideView(GetType().Name);
}
