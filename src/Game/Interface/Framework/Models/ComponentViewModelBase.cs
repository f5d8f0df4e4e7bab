namespace Korrin.UI;

public class ComponentViewModelBase : ViewModelBase, IComponentViewModel
{
    public IActionCommand MakeVisible { get; } = new ActionCommand();
    public IActionCommand MakeInvisible { get; } = new ActionCommand();

    /// The object that shows the model now, for lessons that point at it.
    public SceneObject? SceneObject { get; internal set; }
}
