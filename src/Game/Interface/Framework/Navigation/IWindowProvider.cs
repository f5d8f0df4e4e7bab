namespace Korrin.UI;

/// Every window of the game by the type of its model.
public interface IWindowProvider
{
    T GetScreen<T>()
        where T : class, IScreenViewModelBase;
    T GetPopup<T>(bool asSingle)
        where T : class, IPopupViewModelBase;

    /// A screen's model, without making its view.
    T GetModel<T>()
        where T : class, IScreenViewModelBase;

    /// A popup's model, whose view is made as for GetPopup.
    T GetModel<T>(bool asSingle)
        where T : class, IPopupViewModelBase;
}
