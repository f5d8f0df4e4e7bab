/*
 * Lends component views, from the pool if it has one for the model's type, and otherwise made from
 * a template in the config. Prewarming fills the pool with unbound views ahead of time, and
 * Release gives a view back to it. With useDi, a new view is made with the container, without it
 * with none.
 */
namespace Korrin.UI;

public sealed class ComponentViewFactory(ComponentsConfig config, Container container, IViewPool viewPool) : IComponentViewFactory
{
    public void PrewarmPool<T>(int amount, bool useDi)
        where T : class, IViewModel => Prewarm(TemplateOf<T>(), amount, useDi);

    public void PrewarmPool<T>(string variantId, int amount, bool useDi)
        where T : class, IViewModel => Prewarm(TemplateOf<T>(variantId), amount, useDi);

    public IView<T> Get<T>(T model, Transform parent, bool useDi)
        where T : class, IViewModel => Lend(model, parent, null, useDi);

    public IView<T> Get<T>(T model, Transform parent, string variantId, bool useDi)
        where T : class, IViewModel => Lend(model, parent, variantId, useDi);

    public void Release(IView? view) => viewPool.Release(view);

    public void CustomRelease(IView? view, Action<IView> releaseActions) => viewPool.CustomRelease(view, releaseActions);

    private IView<T> Lend<T>(T model, Transform parent, string? variantId, bool useDi)
        where T : class, IViewModel
    {
        // The pool is asked by model type alone, so variantId and useDi count only when a new view
        // has to be made.
        if (viewPool.TryGet(model, parent, out var pooled))
            return pooled;
        var view = Templates.Make(TemplateOf<T>(variantId), parent, useDi ? container : null);
        // A pooled view comes back active and bound; a new one needs both steps here.
        view.SceneObject.IsActive = true;
        view.Bind(model);
        return view;
    }

    private void Prewarm<T>(ViewBase<T> template, int amount, bool useDi)
        where T : class, IViewModel
    {
        // These views have no parent yet; they get one when the pool lends them. An amount of zero
        // makes none.
        for (var i = 0; i < amount; i++)
            viewPool.Add<T>(Templates.Make(template, null, useDi ? container : null));
    }

    /// <summary>
    /// Variants have a list of their own, in which the id and the model type must both fit. The
    /// message names what was looked for when no template is found.
    /// </summary>
    private ViewBase<T> TemplateOf<T>(string? variantId = null)
        where T : class, IViewModel =>
        variantId is null
            ? Templates.Of<ViewBase<T>>(config.Components, $"Prefab for {typeof(T).Name} not found")
            : Templates.Of<ViewBase<T>>(
                config.VariantComponents.Where(entry => entry.Id == variantId).Select(entry => entry.Template).OfType<View>(),
                $"Prefab for {typeof(T).Name} (variant '{variantId}') not found"
            );
}
