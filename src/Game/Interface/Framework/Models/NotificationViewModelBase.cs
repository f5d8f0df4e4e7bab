namespace Korrin.UI;

public abstract class NotificationViewModelBase : ViewModelBase, INotificationViewModelBase
{
    public IActionCommand ShowNotification { get; } = new ActionCommand();
    public IActionCommand NotificationHidden { get; } = new ActionCommand();
}
