namespace Korrin.UI;

public abstract class NotificationViewBase<T> : ViewBase<T>
    where T : class, INotificationViewModelBase
{
    /// Seconds to appear, and to go.
    protected const float FadeTime = 0.25f;

    /// Seconds for which it is fully visible.
    protected const float ActiveDurationTime = 2;

    private protected sealed override void BindBase(T model) { }
}
