namespace Korrin.UI;

/// Screens by the type of their model. Each is there once.
public interface IScreenProvider
{
    /// Without a view.
    T GetModel<T>()
        where T : class, IScreenViewModelBase;

    /// With its view made and bound.
    T Get<T>()
        where T : class, IScreenViewModelBase;

    /// Asks its owner to show it.
    T Show<T>(Action? completeAction)
        where T : class, IScreenViewModelBase;
}
