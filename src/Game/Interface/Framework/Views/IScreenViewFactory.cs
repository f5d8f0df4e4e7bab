namespace Korrin.UI;

/// Makes the one view of a screen, not bound yet.
public interface IScreenViewFactory
{
    ScreenViewBase<T> Build<T>()
        where T : class, IScreenViewModelBase;
}
