/*
 * Shows a badge whose number is the sum of several amounts held by a service. Watch subscribes to
 * each key, and each change leads through OnValueUpdate to a new sum and to Show. Show hides the
 * badge's own object at 0, so the subscriptions last until OnGone and not just until the object is
 * disabled: a hidden badge must still hear that it has to come back.
 */
using System.Globalization;
using R3;

namespace Korrin.UI;

public enum VisualNotificationStyle
{
    Count,
    Info,
}

/// A badge with the sum of the amounts under its keys. It is hidden while the sum is 0.
public abstract class AbstractVisualNotificationView : SceneComponent
{
    private readonly List<IDisposable> _disposables = [];

    public UiGraphic? InfoIcon { get; init; }
    public Label? CountLabel { get; init; }
    public VisualNotificationStyle Style { get; init; }

    protected IVisualNotificationsService? VisualNotificationsService { get; private set; }
    protected abstract IReadOnlyList<string> Keys { get; }

    public void Construct(IVisualNotificationsService visualNotificationsService) => Watch(visualNotificationsService);

    protected void Watch(IVisualNotificationsService service)
    {
        VisualNotificationsService = service;
        // A repeated call must drop the old subscriptions first, or each change would be handled
        // twice.
        EndWatch();
        if (Keys.Count == 0)
            return;
        OnValueUpdate(0);
        foreach (var key in Keys)
            _disposables.Add(service.GetAmount(key).Subscribe(OnValueUpdate));
    }

    /// The amount of one key has changed.
    protected virtual void OnValueUpdate(int count) => Show(Sum());

    protected int Sum() => VisualNotificationsService is { } service ? Keys.Sum(key => service.GetAmount(key).CurrentValue) : 0;

    protected override void OnGone() => EndWatch();

    private void Show(int sum)
    {
        CountLabel?.SceneObject.IsActive = Style == VisualNotificationStyle.Count;
        InfoIcon?.SceneObject.IsActive = Style == VisualNotificationStyle.Info;
        CountLabel?.Text = sum.ToString(CultureInfo.InvariantCulture);
        SceneObject.IsActive = sum > 0;
    }

    private void EndWatch()
    {
        foreach (var subscription in _disposables)
            subscription.Dispose();
        _disposables.Clear();
    }
}
