namespace Korrin.UI;

/// Switches the main windows and keeps their history, so that the player can go back.
public interface IUINavigator
{
    /// Raised when a window is asked to show, popups included.
    event Action<IWindowViewModelBase>? OnShowScreen;

    /// Raised when going back has hidden a window.
    event Action<IWindowViewModelBase>? OnHideScreen;

    T Show<T>(Action? onCompleteAction = null)
        where T : class, IScreenViewModelBase;
    T Show<T>(bool asSingle, Action? onCompleteAction = null)
        where T : class, IPopupViewModelBase;
    void Show<T>(T model, Action? onCompleteAction = null)
        where T : class, IWindowViewModelBase;

    /// Goes back to the previous window; the first one stays open.
    void Back(Action? onCompleteAction = null);

    /// Whether it is the window that was shown last.
    bool IsEqualToLastWindow(IWindowViewModelBase model);
}
