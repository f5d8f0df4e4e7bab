namespace Korrin.UI;

/// Switches the main windows and finds the way back.
public interface IUINavigator
{
    /// Told when a window is asked to show, popups included.
    event Action<IWindowViewModelBase>? OnShowScreen;

    /// Told when going back has hidden a window.
    event Action<IWindowViewModelBase>? OnHideScreen;

    T Show<T>(Action? onCompleteAction = null)
        where T : class, IScreenViewModelBase;
    T Show<T>(bool asSingle, Action? onCompleteAction = null)
        where T : class, IPopupViewModelBase;
    void Show<T>(T model, Action? onCompleteAction = null)
        where T : class, IWindowViewModelBase;

    /// Goes to the window before; the first one stays.
    void Back(Action? onCompleteAction = null);

    /// Whether it is the window that was shown last.
    bool IsEqualToLastWindow(IWindowViewModelBase model);
}
