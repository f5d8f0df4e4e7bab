namespace Korrin.UI;

public interface IView
{
    /// The model that the view was bound to last, also after unbinding, until the view forgets it.
    IViewModel? ViewModel { get; }
    SceneObject SceneObject { get; }
    void Unbind();

    /// Forgets the last model: its pictures may be disposed by the time the view is bound again.
    void Forget();
}

public interface IView<T>
{
    T? ViewModel { get; }
    void Bind(T viewModel);
}
