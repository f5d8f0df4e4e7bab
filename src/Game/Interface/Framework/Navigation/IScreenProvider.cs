namespace Korrin.UI;

/// Screens by the type of their model. Each is there once.
public interface IScreenProvider
{
    /// The model alone, without a view.
    T GetModel<T>()
        where T : class, IScreenViewModelBase;

    /// The model, with its view made and bound.
    T Get<T>()
        where T : class, IScreenViewModelBase;

    /// Asks the screen's owner to show it.
    T Show<T>(Action? completeAction)
        where T : class, IScreenViewModelBase;
}
