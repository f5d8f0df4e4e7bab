namespace Korrin.UI;

/// Controls one toast from its beginning to its end.
public interface INotificationMediator
{
    event Action<INotificationMediator>? OnNotificationHidden;
    void Show();
    void Hide();
    void SetPayload(INotificationPayload payload);
}

public abstract class NotificationViewMediator<TPayload, TModel>(INotificationViewFactory notificationViewFactory) : INotificationMediator
    where TPayload : class, INotificationPayload
    where TModel : NotificationViewModelBase
{
    private IView? _view;

    public event Action<INotificationMediator>? OnNotificationHidden;

    protected TPayload Payload { get; private set; } = null!;
    protected TModel? ViewModel { get; private set; }

    public void SetPayload(INotificationPayload payload) =>
        Payload = payload as TPayload ?? throw new ArgumentException("Invalid payload type");

    public void Show()
    {
        ViewModel = MakeViewModel(Payload);
        _view = (IView)notificationViewFactory.Get(ViewModel);
        ViewModel.NotificationHidden.AddListener(End);
        ViewModel.ShowNotification.Execute();
    }

    public void Hide() => ViewModel?.NotificationHidden.Execute();

    protected abstract TModel MakeViewModel(TPayload payload);

    protected virtual void OnHidden() { }

    private void End()
    {
        ViewModel!.NotificationHidden.RemoveListener(End);
        notificationViewFactory.Release(_view);
        OnHidden();
        OnNotificationHidden?.Invoke(this);
    }
}

/// Controls toasts with one text beside a picture.
public abstract class ToastViewMediator<TPayload, TModel>(INotificationViewFactory notificationViewFactory, IAssetDatabase assetDatabase)
    : NotificationViewMediator<TPayload, TModel>(notificationViewFactory)
    where TPayload : class, INotificationPayload
    where TModel : ToastViewModel
{
    protected TModel Dress(TModel toast, INotificationViewInfo info)
    {
        toast.MainColor = info.MainColor;
        toast.TextColor = info.TextColor;
        toast.NotificationLabel = info.NotificationLocalizationId?.ToString() ?? "";
        if (info.MissionIconId is { } icon)
            toast.MissionIcon = assetDatabase.GetSprite(icon);
        return toast;
    }
}

public sealed class TextNotificationViewMediator(INotificationViewFactory notificationViewFactory, IAssetDatabase assetDatabase)
    : ToastViewMediator<TextNotificationPayload, TextNotificationViewModel>(notificationViewFactory, assetDatabase)
{
    protected override TextNotificationViewModel MakeViewModel(TextNotificationPayload payload) =>
        Dress(new(), payload.NotificationViewInfo);
}

public sealed class RewardNotificationViewMediator(
    INotificationViewFactory notificationViewFactory,
    IAssetDatabase assetDatabase,
    RewardWords words
) : ToastViewMediator<RewardNotificationPayload, RewardNotificationViewModel>(notificationViewFactory, assetDatabase)
{
    protected override RewardNotificationViewModel MakeViewModel(RewardNotificationPayload payload) =>
        Dress(
            new()
            {
                RewardCount =
                    payload
                        .RewardContent.OfType<ResourceContent>()
                        .Select(content => content.Resource)
                        .OfType<Cash>()
                        .FirstOrDefault()
                        ?.Amount
                    ?? 0,
                More = words.Tell(payload.RewardContent),
            },
            payload.NotificationViewInfo
        );
}

public sealed class ProgressBarNotificationViewMediator(INotificationViewFactory notificationViewFactory, IAssetDatabase assetDatabase)
    : ToastViewMediator<ProgressBarNotificationPayload, ProgressBarNotificationViewModel>(notificationViewFactory, assetDatabase)
{
    protected override ProgressBarNotificationViewModel MakeViewModel(ProgressBarNotificationPayload payload) =>
        Dress(
            new()
            {
                PreviousValue = payload.PreviousValue,
                CurrentValue = payload.CurrentValue,
                MaxValue = payload.MaxValue,
                SliderFillGradient = payload.NotificationViewInfo.SliderFillGradient,
                SliderBackgroundGradient = payload.NotificationViewInfo.SliderBackgroundGradient,
            },
            payload.NotificationViewInfo
        );
}
