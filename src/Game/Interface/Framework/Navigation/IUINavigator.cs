namespace Korrin.UI;

/// Switches the main windows and finds the way back.
public interface IUINavigator
{
    /// A window was asked to show; popups too.
    event Action<IWindowViewModelBase>? OnShowScreen;

    /// Back has hidden a window.
    event Action<IWindowViewModelBase>? OnHideScreen;

    T Show<T>(Action? onCompleteAction = null)
        where T : class, IScreenViewModelBase;
    T Show<T>(bool asSingle, Action? onCompleteAction = null)
        where T : class, IPopupViewModelBase;
    void Show<T>(T model, Action? onCompleteAction = null)
        where T : class, IWindowViewModelBase;

    /// To the window before; the first one stays.
    void Back(Action? onCompleteAction = null);
}
