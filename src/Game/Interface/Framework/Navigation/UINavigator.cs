/*
 * Moves between windows and keeps the shown models on a stack whose top is the current window. The
 * typed Show overloads get a model from the window provider and hand it to the general one, which
 * hides the current window, runs the matching transition, pushes the model and shows it. Back pops
 * the current window and shows the one below it in the same way.
 */
namespace Korrin.UI;

public sealed class UINavigator(NavigatorConfig config, IWindowProvider windowProvider) : IUINavigator
{
    private readonly Stack<IWindowViewModelBase> _viewsHistory = [];

    public event Action<IWindowViewModelBase>? OnShowScreen;
    public event Action<IWindowViewModelBase>? OnHideScreen;

    public T Show<T>(Action? onCompleteAction = null)
        where T : class, IScreenViewModelBase
    {
        var model = windowProvider.GetScreen<T>();
        Show(model, onCompleteAction);
        return model;
    }

    public T Show<T>(bool asSingle, Action? onCompleteAction = null)
        where T : class, IPopupViewModelBase
    {
        var model = windowProvider.GetPopup<T>(asSingle);
        Show(model, onCompleteAction);
        return model;
    }

    public void Show<T>(T model, Action? onCompleteAction = null)
        where T : class, IWindowViewModelBase
    {
        var current = GetLastWindow();
        // A window that is on top already is shown again without being hidden first.
        if (current is not null && !current.Equals(model))
            current.Hide.Execute(null);
        RunTransition(current, model);
        // Clearing comes before the push, so that an anchor view becomes the bottom of the stack:
        // after A and B, an anchor C leaves only C, and Back has nowhere to go.
        TryClearHistory(model);
        _viewsHistory.Push(model);
        model.TryShow.Execute(onCompleteAction);
        OnShowScreen?.Invoke(model);
    }

    public void Back(Action? onCompleteAction = null)
    {
        // The bottom window stays open, and onCompleteAction is not called then.
        if (_viewsHistory.Count < 2)
            return;
        var current = _viewsHistory.Pop();
        current.Hide.Execute(null);
        OnHideScreen?.Invoke(current);
        // The window stays on the stack, because it is the current one from here on.
        var next = _viewsHistory.Peek();
        RunTransition(current, next);
        next.TryShow.Execute(onCompleteAction);
        OnShowScreen?.Invoke(next);
    }

    public IWindowViewModelBase? GetLastWindow() => _viewsHistory.TryPeek(out var last) ? last : null;

    public bool IsEqualToLastWindow(IWindowViewModelBase model) => GetLastWindow()?.Equals(model) ?? false;

    public void ClearHistory() => _viewsHistory.Clear();

    /// Clears the history when the model is one of an anchor view.
    public void TryClearHistory(IWindowViewModelBase model)
    {
        if (config.AnchorViews.Contains(model.GetType()))
            ClearHistory();
    }

    private void RunTransition(IWindowViewModelBase? current, IWindowViewModelBase next)
    {
        foreach (var (transition, actions) in config.TransitionActions)
        {
            if (!transition.Equal(current, next))
                continue;
            foreach (var action in actions)
                action.Execute(windowProvider);
            // The first rule that fits wins, so the order of the rules matters when two name the
            // same pair.
            return;
        }
    }
}
