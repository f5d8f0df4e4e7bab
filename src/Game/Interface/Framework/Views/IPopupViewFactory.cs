namespace Korrin.UI;

/// Makes a view of a popup, not bound yet, in its layer.
public interface IPopupViewFactory
{
    PopupViewBase<T> Build<T>()
        where T : class, IPopupViewModelBase;
}
