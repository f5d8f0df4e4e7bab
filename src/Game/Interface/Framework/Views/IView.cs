namespace Korrin.UI;

public interface IView
{
    /// The last one it was bound to, also after unbinding.
    IViewModel? ViewModel { get; }
    SceneObject SceneObject { get; }
    void Unbind();
}

public interface IView<T>
{
    T? ViewModel { get; }
    void Bind(T viewModel);
}
