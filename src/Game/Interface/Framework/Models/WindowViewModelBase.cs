namespace Korrin.UI;

/// What screens and popups have in common.
public abstract class WindowViewModelBase : ViewModelBase, IWindowViewModelBase
{
    public INotifyCommand<Action?> Show { get; } = new NotifyCommand<Action?>();
    public INotifyCommand<Action?> TryShow { get; } = new NotifyCommand<Action?>();
    public INotifyCommand<Action?> Hide { get; } = new NotifyCommand<Action?>();
    public IActionCommand MakeVisible { get; } = new ActionCommand();
    public IActionCommand MakeInvisible { get; } = new ActionCommand();
}

public class ScreenViewModelBase : WindowViewModelBase, IScreenViewModelBase;

public abstract class PopupViewModelBase : WindowViewModelBase, IPopupViewModelBase;
