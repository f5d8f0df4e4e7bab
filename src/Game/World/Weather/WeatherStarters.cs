namespace Korrin.World;

/// Weather while the player is inside a trigger and the campaign level is between two values.
public sealed record TriggerWeatherStarterModel : IWeatherStarterModel
{
    public int MinCampaignLevel { get; init; }
    public int MaxCampaignLevel { get; init; } = int.MaxValue;
    public required WeatherTrigger Trigger { get; init; }

    public IWeatherStarter Create(Container container) => container.Make<TriggerWeatherStarter>(this);
}

public sealed class TriggerWeatherStarter(TriggerWeatherStarterModel model, ICampaignLevelProvider campaignLevelProvider) : IWeatherStarter
{
    public bool IsWanted =>
        model.Trigger is { IsAlive: true, IsPlayerInside: true }
        && campaignLevelProvider.CurrentLevel >= model.MinCampaignLevel
        && campaignLevelProvider.CurrentLevel <= model.MaxCampaignLevel;

    public void Dispose() { }
}

/// Weather that missions start and end.
public sealed record TriggerWeatherStarterModelBySignal : IWeatherStarterModel
{
    public IWeatherStarter Create(Container container) => container.Make<TriggerWeatherStarterBySignal>();
}

public sealed class TriggerWeatherStarterBySignal : IWeatherStarter
{
    private readonly ISignalObservable _signals;

    public TriggerWeatherStarterBySignal(ISignalObservable signals)
    {
        _signals = signals;
        signals.Subscribe<SetBadWeatherSignal>(Set);
    }

    public bool IsWanted { get; private set; }

    public void Dispose() => _signals.Unsubscribe<SetBadWeatherSignal>(Set);

    private void Set(SetBadWeatherSignal signal) => IsWanted = signal.IsEnable;
}

/// Knows whether the player is inside the trigger on its object.
public sealed class WeatherTrigger : SceneComponent
{
    private IPlayerProvider _playerProvider = null!;
    private PlayerPresence? _presence;

    public bool IsPlayerInside => _presence is { IsInside: true };

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnCreated() => _presence = new(Get<Collider>(), _playerProvider);

    protected override void OnGone() => _presence?.Forget();
}
