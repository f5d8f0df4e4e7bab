using R3;

namespace Korrin.Session;

/// How many new things there are for the player, by key. A key is created when it is first asked for.
public interface IVisualNotificationsService
{
    ReadOnlyReactiveProperty<int> GetAmount(string type);
    void SetAmount(string type, int value);
}

public sealed class VisualNotificationsService : IVisualNotificationsService
{
    private readonly Dictionary<string, ReactiveProperty<int>> _notificationsList = [];

    public ReadOnlyReactiveProperty<int> GetAmount(string type) => Find(type);

    public void SetAmount(string type, int value) => Find(type).Value = value;

    private ReactiveProperty<int> Find(string type)
    {
        if (!_notificationsList.TryGetValue(type, out var amount))
            _notificationsList[type] = amount = new();
        return amount;
    }
}
