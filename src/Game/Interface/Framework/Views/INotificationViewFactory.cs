/*
 * Get returns a toast bound to its model; Release takes it back.
 */
namespace Korrin.UI;

/// Lends toasts.
public interface INotificationViewFactory
{
    IView<T> Get<T>(T viewModel)
        where T : class, INotificationViewModelBase;
    void Release(IView? view);
}
