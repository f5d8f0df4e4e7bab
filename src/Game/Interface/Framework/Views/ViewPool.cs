using System.Diagnostics.CodeAnalysis;

namespace Korrin.UI;

public sealed class ViewPool([Named(UIInstaller.ComponentsPoolId)] Transform parking) : IViewPool
{
    private readonly Dictionary<Type, Stack<IView>> _pool = [];

    public bool TryGet<T>(T viewModel, Transform parent, [NotNullWhen(true)] out IView<T>? view)
        where T : class, IViewModel
    {
        view = null;
        while (_pool.GetValueOrDefault(typeof(T)) is { } parked && parked.TryPop(out var found))
        {
            // The view may have been destroyed together with the window in which it was parked.
            if (!found.SceneObject.IsAlive)
                continue;
            MoveTo(parent, found);
            found.SceneObject.IsActive = true;
            view = (IView<T>)found;
            view.Bind(viewModel);
            return true;
        }
        return false;
    }

    public void Release(IView? view)
    {
        if (view?.ViewModel is not { } model)
            return;
        Disable(view);
        Park(model.GetType(), view);
    }

    public void CustomRelease(IView? view, Action<IView> releaseActions)
    {
        if (view?.ViewModel is not { } model)
            return;
        view.Unbind();
        releaseActions(view);
        Park(model.GetType(), view);
    }

    public void Add<T>(IView? view)
        where T : class, IViewModel
    {
        if (view is null)
            return;
        Disable(view);
        Park(typeof(T), view);
    }

    private void Disable(IView view)
    {
        view.Unbind();
        view.SceneObject.IsActive = false;
        MoveTo(parking, view);
    }

    private void Park(Type type, IView view)
    {
        if (!_pool.TryGetValue(type, out var parked))
            _pool[type] = parked = new();
        view.Forget();
        // A view that was released twice would otherwise be lent to two callers at once.
        if (!parked.Contains(view))
            parked.Push(view);
    }

    /// The view stays where it is on the screen and keeps its own scale.
    private static void MoveTo(Transform parent, IView view)
    {
        var transform = view.SceneObject.Transform;
        if (transform.Parent == parent)
            return;
        var scale = transform.LocalScale;
        transform.AttachTo(parent);
        transform.LocalScale = scale;
    }
}
