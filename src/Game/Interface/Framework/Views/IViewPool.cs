using System.Diagnostics.CodeAnalysis;

namespace Korrin.UI;

/// Keeps views that nobody uses, by the type of their model.
public interface IViewPool
{
    /// Wakes a view below the parent and binds it to the model.
    bool TryGet<T>(T viewModel, Transform parent, [NotNullWhen(true)] out IView<T>? view)
        where T : class, IViewModel;
    void Release(IView? view);

    /// Unbinds the view, and leaves it to the caller to put it away.
    void CustomRelease(IView? view, Action<IView> releaseActions);
    void Add<T>(IView? view)
        where T : class, IViewModel;
}
