using System.Diagnostics.CodeAnalysis;

namespace Korrin.UI;

/// Keeps unused views, by the type of their model.
public interface IViewPool
{
    /// Activates a view below the parent and binds it to the model.
    bool TryGet<T>(T viewModel, Transform parent, [NotNullWhen(true)] out IView<T>? view)
        where T : class, IViewModel;
    void Release(IView? view);

    /// Unbinds the view; the caller's action puts it away.
    void CustomRelease(IView? view, Action<IView> releaseActions);
    void Add<T>(IView? view)
        where T : class, IViewModel;
}
