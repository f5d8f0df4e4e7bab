namespace Korrin.UI;

/// TryShow asks the window's owner to show it. The owner brings the model up to date and then executes Show, on which the view opens. The
/// action that they carry is called when the window is open; it may be null.
public interface IWindowViewModelBase
{
    INotifyCommand<Action?> Show { get; }
    INotifyCommand<Action?> TryShow { get; }
    INotifyCommand<Action?> Hide { get; }
    IActionCommand MakeVisible { get; }
    IActionCommand MakeInvisible { get; }
}
