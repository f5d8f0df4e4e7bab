using Korrin.UI.HealthBars;

namespace Korrin.UI;

/// Short messages over the world, one after the other. They wait while another window is open, while the player watches a scene, and until
/// nobody speaks.
public interface INotificationsService
{
    void TryEnqueueNotification(INotificationPayload payload);
    void HideCurrentNotifications();
}

public sealed class NotificationsService(
    Container container,
    [Named(UIInstaller.NotificationsParentId)] Transform notificationsRoot,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IWindowProvider windowProvider,
    IWatchedScenes watched,
    IFadePopupService fade
) : INotificationsService, INeedInitialize, IDisposable
{
    /// Seconds for which a toast waits until nobody speaks: in a crowd there is always a speaker, and some elite enemies stay long.
    private const float LongestWaitSeconds = 12;

    /// Seconds in which a toast fades out for a scene, for a dark screen, or for a speech bubble in its place.
    private const float GiveWay = 0.2f;

    private static readonly Dictionary<Type, Type> Mediators = new()
    {
        [typeof(TextNotificationPayload)] = typeof(TextNotificationViewMediator),
        [typeof(RewardNotificationPayload)] = typeof(RewardNotificationViewMediator),
        [typeof(ProgressBarNotificationPayload)] = typeof(ProgressBarNotificationViewMediator),
        [typeof(BattlePassExperienceNotificationPayload)] = typeof(BattlePassExperienceNotificationViewMediator),
    };

    private readonly List<INotificationPayload> _queue = [];
    private readonly CoroutineContainer _givingWay = new();
    private INotificationMediator? _showing;
    private bool _isActive;
    private bool _isWaiting;

    private UiBox Screen => notificationsRoot.Parent!.Get<UiBox>();
    private FreeRoom Room => field ??= new(Screen, notificationsRoot);
    private HintsPopupViewModel Hints => windowProvider.GetPopup<HintsPopupViewModel>(asSingle: true);
    private IReadOnlyList<Rect> Speech => Hints.Speech;

    /// True when there is no speech, when the windows of play are visible, and when no elite enemy has a bar at the top.
    private bool IsQuiet =>
        Speech.Count == 0
        && !Hints.AreWindowsAway
        && windowProvider.GetPopup<HealthBarSetPopupViewModel>(asSingle: true).EliteUnits.Count == 0;

    private bool MayCome => !watched.IsWatching && !fade.IsShown && !Hints.HoldsNewsBack;

    public void Initialize()
    {
        viewNavigationTrackingService.CurrentViewChanged += Follow;
        Follow("", "");
    }

    public void Dispose()
    {
        viewNavigationTrackingService.CurrentViewChanged -= Follow;
        _givingWay.Stop();
    }

    public void TryEnqueueNotification(INotificationPayload payload)
    {
        if (!TryJoinWaiting(payload))
            _queue.Add(payload);
        TryShowNext();
    }

    public void HideCurrentNotifications() => _showing?.Hide();

    private bool TryJoinWaiting(INotificationPayload payload)
    {
        for (var i = 0; i < _queue.Count; i++)
        {
            if (_queue[i].Join(payload) is not { } both)
                continue;
            _queue[i] = both;
            return true;
        }
        return false;
    }

    private void Follow(string current, string previous)
    {
        _isActive = viewNavigationTrackingService.IsCurrentViewBattleScreen;
        notificationsRoot.SceneObject.IsActive = _isActive;
        TryShowNext();
    }

    private void TryShowNext()
    {
        if (!_isActive || _showing is not null || _isWaiting || _queue.Count == 0)
            return;
        if (IsQuiet && MayCome)
            ShowNext();
        else
            ShowWhenQuiet().Forget();
    }

    private async Task ShowWhenQuiet()
    {
        _isWaiting = true;
        await Wait.Until(() => IsQuiet, LongestWaitSeconds);
        await Wait.Until(() => MayCome);
        _isWaiting = false;
        if (_isActive)
            ShowNext();
    }

    private void ShowNext()
    {
        var payload = _queue[0];
        _queue.RemoveAt(0);
        _showing = (INotificationMediator)container.Make(Mediators[payload.GetType()]);
        _showing.SetPayload(payload);
        _showing.OnNotificationHidden += OnHidden;
        _showing.Show();
        _givingWay.Start(StandAside());
    }

    private Routine StandAside()
    {
        var group = notificationsRoot.Get<UiGroup>();
        for (var alpha = 1f; _showing is not null; alpha = float.MoveTowards(alpha, IsInTheWay() ? 0 : 1, Clock.RealDelta / GiveWay))
        {
            // While the interface is hidden for a scene, a toast may fade out, but not in.
            group.Alpha = group.IsInteractive ? alpha : MathF.Min(group.Alpha, alpha);
            MakeRoom();
            yield return Wait.Frame;
        }
    }

    /// Moves a toast below widgets that must stay readable, such as the clock of a mission.
    private void MakeRoom()
    {
        var root = notificationsRoot.Get<UiBox>();
        var way = 0f;
        foreach (var toast in notificationsRoot.FindAll<View>(In.Children))
            if (Screen.TryToLocal(toast.Get<UiBox>().ScreenArea, out var area))
                way = MathF.Min(way, Room.FindWay(new(area.Min - root.Offset, area.Max - root.Offset)));
        root.Offset = new(0, way);
    }

    private bool IsInTheWay() => watched.IsWatching || fade.IsShown || Hints.AreWindowsAway || IsOverSpeech();

    private bool IsOverSpeech() =>
        Speech is { Count: > 0 } speech
        && notificationsRoot
            .FindAll<View>(In.Children)
            .Select(toast => toast.Get<UiBox>().ScreenArea)
            .Any(area => speech.Any(area.Overlaps));

    private void OnHidden(INotificationMediator mediator)
    {
        mediator.OnNotificationHidden -= OnHidden;
        _showing = null;
        TryShowNext();
    }
}
