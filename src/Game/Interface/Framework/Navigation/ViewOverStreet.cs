namespace Korrin.UI;

/// A view over the running game that the navigator does not manage. When a window that was opened over it closes, the view is shown over
/// the street again.
public sealed class ViewOverStreet : IDisposable
{
    private readonly IViewNavigationTrackingService _navigation;
    private readonly string _name;

    public ViewOverStreet(IViewNavigationTrackingService navigation, string name)
    {
        _navigation = navigation;
        _name = name;
        navigation.ShowView(name);
        navigation.CurrentViewChanged += StayAbove;
    }

    public void Dispose()
    {
        _navigation.CurrentViewChanged -= StayAbove;
        _navigation.HideView(_name);
    }

    private void StayAbove(string current, string previous)
    {
        if (!_navigation.IsCurrentViewBattleScreen)
            return;
        _navigation.HideView(_name);
        _navigation.ShowView(_name);
    }
}
