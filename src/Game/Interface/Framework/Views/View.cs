namespace Korrin.UI;

/// The base of all views: the lists of templates hold this type.
public abstract class View : SceneComponent, IView
{
    private protected View() { }

    IViewModel? IView.ViewModel => Model;

    public abstract void Unbind();
    public abstract void Forget();

    private protected abstract IViewModel? Model { get; }
}
