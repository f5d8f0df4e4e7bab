namespace Korrin.UI;

/// TryShow asks the window's owner, who brings the model up to date and then executes Show, which the view obeys.
/// The action they carry is called when it is done; it may be absent.
public interface IWindowViewModelBase
{
    INotifyCommand<Action?> Show { get; }
    INotifyCommand<Action?> TryShow { get; }
    INotifyCommand<Action?> Hide { get; }
    IActionCommand MakeVisible { get; }
    IActionCommand MakeInvisible { get; }
}
