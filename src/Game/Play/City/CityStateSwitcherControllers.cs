/*
 * Chooses the state of a part of the city from the campaign level, the camp progress or a weather
 * signal, and hands it to a CityStateSwitcherHandler. A controller subscribes to its signals in
 * the constructor and reacts to them until Dispose removes the same subscriptions. The level and
 * camp controllers also run Update once during construction, so the part looks right before the
 * first signal arrives. Several controllers can share one handler, and then the last call of
 * SetState wins.
 */
namespace Korrin.Session;

public interface ICityStateSwitcherController : IDisposable;

public sealed class CityStateSwitcherByLevelController : ICityStateSwitcherController
{
    private readonly CityStateSwitcherHandler _handler;
    private readonly CityStateSwitcherByLevelControllerConfig _config;
    private readonly ISignalObservable _signalObservable;
    private readonly ICampaignLevelProvider _campaignLevelProvider;

    public CityStateSwitcherByLevelController(
        CityStateSwitcherHandler handler,
        CityStateSwitcherByLevelControllerConfig config,
        ISignalObservable signalObservable,
        ICampaignLevelProvider campaignLevelProvider
    )
    {
        _handler = handler;
        _config = config;
        _signalObservable = signalObservable;
        _campaignLevelProvider = campaignLevelProvider;
        signalObservable.Subscribe<GameplayLoopStartedSignal>(Update);
        signalObservable.Subscribe<SceneLoadedSignal>(Update);
        Update();
    }

    public void Dispose()
    {
        // Must mirror the constructor: a signal subscribed there needs its counterpart here, with
        // the same method, or the controller goes on changing the handler.
        _signalObservable.Unsubscribe<GameplayLoopStartedSignal>(Update);
        _signalObservable.Unsubscribe<SceneLoadedSignal>(Update);
    }

    private void Update()
    {
        var level = _campaignLevelProvider.CurrentLevel;
        // The minimum is included and the maximum is not: with 3 and 6, levels 3, 4 and 5 pass.
        // Outside the range the handler keeps its present state.
        if (level < _config.MinLevelForEnable || level >= _config.MaxLevelForEnable)
            return;
        // Takes the last match in the order of the configuration, so the entries must be sorted by
        // ascending level. With entries for 1, 4 and 7, level 5 gives the entry for 4. Below the
        // first entry nothing is set.
        if (_config.StatesByLevel.LastOrDefault(state => state.Level <= level) is { } reached)
            _handler.SetState(reached.State);
    }
}

public sealed class CityStateSwitcherByCampController : ICityStateSwitcherController
{
    private readonly CityStateSwitcherHandler _handler;
    private readonly CityStateSwitcherByCampControllerConfig _config;
    private readonly ISignalObservable _signalObservable;
    private readonly ICampaignLevelProvider _campaignLevelProvider;
    private readonly ICampMissionProgressService _progress;

    public CityStateSwitcherByCampController(
        CityStateSwitcherHandler handler,
        CityStateSwitcherByCampControllerConfig config,
        ISignalObservable signalObservable,
        ICampaignLevelProvider campaignLevelProvider,
        ICampMissionProgressService progress
    )
    {
        _handler = handler;
        _config = config;
        _signalObservable = signalObservable;
        _campaignLevelProvider = campaignLevelProvider;
        _progress = progress;
        signalObservable.Subscribe<GameplayLoopStartedSignal>(Update);
        signalObservable.Subscribe<CampCompletedSignal>(Update);
        Update();
    }

    public void Dispose()
    {
        _signalObservable.Unsubscribe<GameplayLoopStartedSignal>(Update);
        _signalObservable.Unsubscribe<CampCompletedSignal>(Update);
    }

    private void Update()
    {
        var level = _campaignLevelProvider.CurrentLevel;
        if (level < _config.MinLevelForEnable || level >= _config.MaxLevelForEnable)
            return;
        // Counts the entries, not the completions: counters of 5 and 1 for two camps give 2.
        var count = _progress.GetState(_config.CampSetId).MissionCompletionCounters.Count;
        // Needs entries in ascending order of CompletedCampCount, because the last one that is
        // reached wins.
        if (_config.StatesByCampProgress.LastOrDefault(state => state.CompletedCampCount <= count) is { } reached)
            _handler.SetState(reached.State);
    }
}

public sealed class CityStateSwitcherBySignalController : ICityStateSwitcherController
{
    private readonly CityStateSwitcherHandler _handler;
    private readonly CityStateSwitcherBySignalControllerConfig _config;
    private readonly ISignalObservable _signalObservable;

    public CityStateSwitcherBySignalController(
        CityStateSwitcherHandler handler,
        CityStateSwitcherBySignalControllerConfig config,
        ISignalObservable signalObservable
    )
    {
        _handler = handler;
        _config = config;
        _signalObservable = signalObservable;
        // Unlike the other controllers this one sets nothing at construction; the handler keeps
        // its state until the first signal.
        signalObservable.Subscribe<SetBadWeatherSignal>(Update);
    }

    public void Dispose() => _signalObservable.Unsubscribe<SetBadWeatherSignal>(Update);

    private void Update(SetBadWeatherSignal signal) => _handler.SetState(signal.IsEnable ? _config.EnableState : _config.DisableState);
}
