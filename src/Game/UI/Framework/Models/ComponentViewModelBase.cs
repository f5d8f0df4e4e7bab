/*
 * Holds one show and one hide command, created with each instance and never replaced.
 */
namespace Korrin.UI;

public class ComponentViewModelBase : ViewModelBase, IComponentViewModel
{
    public IActionCommand MakeVisible { get; } = new ActionCommand();
    public IActionCommand MakeInvisible { get; } = new ActionCommand();
}
