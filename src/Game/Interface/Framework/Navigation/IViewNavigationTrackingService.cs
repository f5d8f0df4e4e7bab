namespace Korrin.UI;

/// Which windows are open, by the names of their mediators.
public interface IViewNavigationTrackingService
{
    /// Raised with the current view and the one before.
    event Action<string, string>? CurrentViewChanged;
    bool IsCurrentViewBattleScreen { get; }
    string CurrentViewName { get; }
    string PreviousViewName { get; }
    void ShowView(string viewName);
    void HideView(string viewName);
}
