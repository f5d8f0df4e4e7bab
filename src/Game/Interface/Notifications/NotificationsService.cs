namespace Korrin.UI;

/// Short news over the world, one after the other. They wait while another window is open.
public interface INotificationsService
{
    void TryEnqueueNotification(INotificationPayload payload);
    void HideCurrentNotifications();
}

public sealed class NotificationsService(
    Container container, [Named(UIInstaller.NotificationsParentId)] Transform notificationsRoot, IViewNavigationTrackingService viewNavigationTrackingService)
    : INotificationsService, INeedInitialize, IDisposable
{
    private static readonly Dictionary<Type, Type> Mediators = new()
    {
        [typeof(TextNotificationPayload)] = typeof(TextNotificationViewMediator),
        [typeof(RewardNotificationPayload)] = typeof(RewardNotificationViewMediator),
        [typeof(ProgressBarNotificationPayload)] = typeof(ProgressBarNotificationViewMediator),
        [typeof(BattlePassExperienceNotificationPayload)] = typeof(BattlePassExperienceNotificationViewMediator),
    };

    private readonly Queue<INotificationMediator> _queue = [];
    private INotificationMediator? _showing;
    private bool _isActive;

    public void Initialize()
    {
        viewNavigationTrackingService.CurrentViewChanged += Follow;
        Follow("", "");
    }

    public void Dispose() => viewNavigationTrackingService.CurrentViewChanged -= Follow;

    public void TryEnqueueNotification(INotificationPayload payload)
    {
        var mediator = (INotificationMediator)container.Make(Mediators[payload.GetType()]);
        mediator.SetPayload(payload);
        _queue.Enqueue(mediator);
        TryShowNext();
    }

    public void HideCurrentNotifications() => _showing?.Hide();

    private void Follow(string current, string previous)
    {
        _isActive = viewNavigationTrackingService.IsCurrentViewBattleScreen;
        notificationsRoot.SceneObject.IsActive = _isActive;
        TryShowNext();
    }

    private void TryShowNext()
    {
        if (!_isActive || _showing is not null || !_queue.TryDequeue(out var next)) return;
        _showing = next;
        next.OnNotificationHidden += OnHidden;
        next.Show();
    }

    private void OnHidden(INotificationMediator mediator)
    {
        mediator.OnNotificationHidden -= OnHidden;
        _showing = null;
        TryShowNext();
    }
}
