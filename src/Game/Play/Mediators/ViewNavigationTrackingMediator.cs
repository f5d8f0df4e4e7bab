namespace Korrin.UI.ViewMediators;

/// Reports its window as open under the name of its own class.
public abstract class ViewNavigationTrackingMediator(IViewNavigationTrackingService viewNavigationTrackingService) : IViewMediator
{
    public virtual void Enable() => viewNavigationTrackingService.ShowView(GetType().Name);

    public virtual void Disable() => viewNavigationTrackingService.HideView(GetType().Name);
}
