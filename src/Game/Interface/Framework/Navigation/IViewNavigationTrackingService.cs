namespace Korrin.UI;

/// Which windows are open, by the names of their mediators.
public interface IViewNavigationTrackingService
{
    /// The current and the previous one.
    event Action<string, string>? CurrentViewChanged;
    bool IsCurrentViewBattleScreen { get; }
    string CurrentViewName { get; }
    string PreviousViewName { get; }
    void ShowView(string viewName);
    void HideView(string viewName);
}
