namespace Korrin.UI;

public interface IView
{
    /// The last one it was bound to, also after unbinding, until it forgets it.
    IViewModel? ViewModel { get; }
    SceneObject SceneObject { get; }
    void Unbind();

    /// For views that wait for another model: what the old one showed may be long gone.
    void Forget();
}

public interface IView<T>
{
    T? ViewModel { get; }
    void Bind(T viewModel);
}
