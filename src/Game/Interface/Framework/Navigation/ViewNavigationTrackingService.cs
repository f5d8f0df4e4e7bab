/*
 * Tracks by name which views are open and tells listeners when the current one changes. ShowView
 * and HideView update the list and the two remembered names first and announce last, so listeners
 * read the new state.
 */
namespace Korrin.UI;

public sealed class ViewNavigationTrackingService : IViewNavigationTrackingService
{
    private const string None = "None";
    private const string BattleScreen = "BattleScreenViewMediator";

    /// Open views, the oldest first; the last one is the current one.
    private readonly List<string> _viewNames = [];
    private string? _lastViewName;
    private string? _previousViewName;

    public event Action<string, string>? CurrentViewChanged;

    public bool IsCurrentViewBattleScreen => CurrentViewName == BattleScreen;
    /// <summary>
    /// When no view is open, the one that closed last still counts as current.
    /// </summary>
    public string CurrentViewName => _viewNames.LastOrDefault() ?? _lastViewName ?? None;
    public string PreviousViewName => _previousViewName ?? None;

    public void ShowView(string viewName)
    {
        AssertUtils.NotEmpty(viewName, nameof(viewName));
        // The count matters: a view that closed last is still the current name, yet it must be
        // added when it opens again.
        if (_viewNames.Count > 0 && viewName == CurrentViewName)
            return;
        _previousViewName = CurrentViewName;
        _lastViewName = viewName;
        _viewNames.Add(viewName);
        Announce();
    }

    public void HideView(string viewName)
    {
        AssertUtils.NotEmpty(viewName, nameof(viewName));
        if (viewName != CurrentViewName)
        {
            // A view that closes while another covers it must not become the current view again.
            _viewNames.Remove(viewName);
            return;
        }
        // Read before the removal, which changes the current name: with A and B open, hiding B
        // gives previous B and current A.
        _previousViewName = CurrentViewName;
        _lastViewName = viewName;
        _viewNames.Remove(viewName);
        Announce();
    }

    private void Announce()
    {
        // Closing the only open view leaves both names equal, so nothing is announced.
        if (CurrentViewName != PreviousViewName)
            CurrentViewChanged?.Invoke(CurrentViewName, PreviousViewName);
    }
}
