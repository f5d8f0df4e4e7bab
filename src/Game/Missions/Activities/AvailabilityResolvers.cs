/*
 * Tells callers whether a kind of activity may begin, and keeps telling them as that changes. A
 * subscription goes to ActivityAvailabilityResolver, which looks up or makes the resolver for that
 * kind and connects the callback to its reactive value. Polling resolvers refresh that value every
 * frame until they are disposed.
 */
using R3;

namespace Korrin.Missions;

/// Decides whether one kind of activity may begin.
public interface IAvailabilityResolver : IDisposable
{
    ReadOnlyReactiveProperty<bool> IsAvailable { get; }
}

/// A rule that is checked once a frame.
public abstract class PollingAvailabilityResolver : IAvailabilityResolver
{
    private readonly ReactiveProperty<bool> _isAvailable = new();
    private readonly CancellationTokenSource _end = new();

    public ReadOnlyReactiveProperty<bool> IsAvailable => _isAvailable;

    public void Dispose()
    {
        // The loop is cancelled first, so that no later check writes to the disposed property.
        _end.Cancel();
        _isAvailable.Dispose();
    }

    /// <summary>
    /// Meant to be called once, from the constructor of the derived class. A second call would
    /// start another loop that writes to the same property.
    /// </summary>
    protected void Watch(Func<bool> isAvailable) => Check(isAvailable).Forget();

    private async Task Check(Func<bool> isAvailable)
    {
        // The first check runs before the first wait, still inside Watch, so a new subscriber gets
        // a real answer and not the default false. The property only passes on values that differ:
        // false, false, true over three frames gives two callbacks, false and then true.
        do _isAvailable.Value = isAvailable();
        while (await Wait.Frame.Unless(_end.Token));
    }
}

public sealed class MainQuestsAvailabilityResolver : PollingAvailabilityResolver
{
    public MainQuestsAvailabilityResolver(IPlayerProvider playerProvider) => Watch(() => playerProvider.IsUnitExist);
}

public sealed class SideQuestsAvailabilityResolver : PollingAvailabilityResolver
{
    public SideQuestsAvailabilityResolver(IPlayerProvider playerProvider) => Watch(() => playerProvider.IsUnitExist);
}

public interface IActivityAvailabilityResolver
{
    /// Calls the callback at once and then after every change, until the returned object is disposed.
    IDisposable SubscribeOnAvailabilityChanged(GameplayActivityType activityType, Action<bool> callback);
}

/// The rules for all kinds of activities. Each is created when it is first needed.
public sealed class ActivityAvailabilityResolver(Container container) : IActivityAvailabilityResolver, IDisposable
{
    private readonly Dictionary<GameplayActivityType, IAvailabilityResolver> _resolvers = [];

    public IDisposable SubscribeOnAvailabilityChanged(GameplayActivityType activityType, Action<bool> callback)
    {
        // Subscribers to the same kind share one resolver. If Make throws, nothing is stored, and
        // the next call tries again.
        if (!_resolvers.TryGetValue(activityType, out var resolver))
            _resolvers[activityType] = resolver = Make(activityType);
        // Disposing the result ends this callback only; the resolver keeps running until Dispose.
        return resolver.IsAvailable.Subscribe(callback);
    }

    public void Dispose()
    {
        foreach (var resolver in _resolvers.Values)
            resolver.Dispose();
        _resolvers.Clear();
    }

    /// <summary>
    /// A kind without an arm here throws, and the exception reaches whoever subscribes.
    /// </summary>
    private IAvailabilityResolver Make(GameplayActivityType activityType) =>
        activityType switch
        {
            GameplayActivityType.MainQuests => container.Make<MainQuestsAvailabilityResolver>(),
            GameplayActivityType.SideQuests => container.Make<SideQuestsAvailabilityResolver>(),
            GameplayActivityType.Encounter => container.Make<EncountersAvailabilityResolver>(),
            _ => throw new NotImplementedException($"Activity availability resolver for {activityType} not implemented."),
        };
}
