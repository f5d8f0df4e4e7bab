namespace Korrin.UI;

public sealed class NotificationViewFactory(
    NotificationsConfig config,
    IViewPool viewPool,
    [Named(UIInstaller.NotificationsParentId)] Transform notificationParent,
    Container container
) : INotificationViewFactory, IInitialize
{
    private readonly Container _container = container.CreateChild();

    /// Makes toasts in advance, because the first ones are shown at moments that are busy already.
    public void Initialize()
    {
        PrewarmPool<TextNotificationViewModel>(2);
        PrewarmPool<RewardNotificationViewModel>(1);
        PrewarmPool<ProgressBarNotificationViewModel>(1);
        PrewarmPool<BattlePassExperienceNotificationViewModel>(1);
    }

    public IView<T> Get<T>(T viewModel)
        where T : class, INotificationViewModelBase
    {
        if (viewPool.TryGet(viewModel, notificationParent, out var pooled))
            return pooled;
        var view = Templates.Make(TemplateOf<T>(), notificationParent, _container);
        view.Bind(viewModel);
        return view;
    }

    public void Release(IView? view) => viewPool.Release(view);

    /// The toasts are laid out below their later parent before they are put into the pool.
    public void PrewarmPool<T>(int amount)
        where T : class, INotificationViewModelBase
    {
        var template = TemplateOf<T>();
        for (var i = 0; i < amount; i++)
            viewPool.Add<T>(Templates.Make(template, notificationParent, _container));
    }

    private NotificationViewBase<T> TemplateOf<T>()
        where T : class, INotificationViewModelBase =>
        Templates.Of<NotificationViewBase<T>>(config.Notifications, $"Prefab for {typeof(T).Name} model not found in UI/Notifications");
}
