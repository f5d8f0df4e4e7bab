/*
 * Gives read-only access to the names of the current and the previous view, asking the tracking
 * service at each call.
 */
namespace Korrin.UI;

public interface IViewInfoProvider
{
    string GetCurrentViewName();
    string GetPreviousViewName();
}

public sealed class ViewInfoProvider(IViewNavigationTrackingService viewNavigationTrackingService) : IViewInfoProvider
{
    public string GetCurrentViewName() => viewNavigationTrackingService.CurrentViewName;

    public string GetPreviousViewName() => viewNavigationTrackingService.PreviousViewName;
}
