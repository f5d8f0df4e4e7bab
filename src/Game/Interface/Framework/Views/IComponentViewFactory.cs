namespace Korrin.UI;

/// Lends the small views of which windows are made.
public interface IComponentViewFactory
{
    void PrewarmPool<T>(int amount, bool useDi)
        where T : class, IViewModel;
    void PrewarmPool<T>(string variantId, int amount, bool useDi)
        where T : class, IViewModel;

    /// Lends a view, bound to the model, below the parent. A pooled one may be another variant.
    IView<T> Get<T>(T model, Transform parent, bool useDi)
        where T : class, IViewModel;
    IView<T> Get<T>(T model, Transform parent, string variantId, bool useDi)
        where T : class, IViewModel;
    void Release(IView? view);

    /// Unbinds the view; the caller's action puts it away.
    void CustomRelease(IView? view, Action<IView> releaseActions);
}
