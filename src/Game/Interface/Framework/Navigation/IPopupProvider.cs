namespace Korrin.UI;

/// Popups by the type of their model. One that is not single gets a new view with every call.
public interface IPopupProvider
{
    /// Without a view.
    T GetModel<T>(bool asSingle)
        where T : class, IPopupViewModelBase;

    /// With its view made and bound.
    T Get<T>(bool asSingle)
        where T : class, IPopupViewModelBase;

    /// Asks its owner to show it.
    T Show<T>(Action? completeAction, bool asSingle)
        where T : class, IPopupViewModelBase;
}
