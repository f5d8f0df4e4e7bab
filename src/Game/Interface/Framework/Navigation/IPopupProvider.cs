namespace Korrin.UI;

/// Popups by the type of their model. Without asSingle every call makes a new view.
public interface IPopupProvider
{
    /// The model alone, without a view.
    T GetModel<T>(bool asSingle)
        where T : class, IPopupViewModelBase;

    /// The model, with its view made and bound.
    T Get<T>(bool asSingle)
        where T : class, IPopupViewModelBase;

    /// Asks the popup's owner to show it.
    T Show<T>(Action? completeAction, bool asSingle)
        where T : class, IPopupViewModelBase;
}
