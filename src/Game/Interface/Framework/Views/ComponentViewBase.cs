namespace Korrin.UI;

/// A small view that a pool lends out again and again.
public abstract class ComponentViewBase<T> : ViewBase<T>
    where T : class, IComponentViewModel
{
    private protected sealed override void BindBase(T model)
    {
        if (model is not ComponentViewModelBase own)
            return;
        own.SceneObject = SceneObject;
        Obey(own.MakeVisible, MakeVisible);
        Obey(own.MakeInvisible, MakeInvisible);
    }
}
