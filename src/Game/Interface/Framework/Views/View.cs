namespace Korrin.UI;

/// A view of some model: what the lists of templates name.
public abstract class View : SceneComponent, IView
{
    private protected View() { }

    IViewModel? IView.ViewModel => Model;

    public abstract void Unbind();
    public abstract void Forget();

    private protected abstract IViewModel? Model { get; }
}
