/*
 * Connects handlers with the controllers that their configuration asks for. RegisterController
 * looks up the configurations by the handler's Id, builds one controller for each and keeps them
 * in a dictionary under the handler. UnregisterController takes that entry out and disposes its
 * controllers, which ends their signal subscriptions.
 */
namespace Korrin.Session;

public interface ICityStateSwitcherService
{
    void RegisterController(CityStateSwitcherHandler handler);
    void UnregisterController(CityStateSwitcherHandler handler);
}

/// Gives each loaded part of the city the controllers that decide how it looks, and removes them when the part is unloaded.
public sealed class CityStateSwitcherService(
    ICityStateSwitcherConfiguration configuration,
    ISignalObservable signalObservable,
    ICampaignLevelProvider campaignLevelProvider,
    ICampMissionProgressService campMissionProgressService
) : ICityStateSwitcherService
{
    private readonly Dictionary<CityStateSwitcherHandler, List<ICityStateSwitcherController>> _switcherControllers = [];

    public void RegisterController(CityStateSwitcherHandler handler)
    {
        // A handler whose Id has no configuration gets no entry. A handler that is already
        // registered is left alone, because a second set of controllers would react to the same
        // signals twice. The spread runs Select at once, so the constructors can set a state
        // before this method returns.
        if (configuration.TryGet(handler.Id, out var configs) && !_switcherControllers.ContainsKey(handler))
            _switcherControllers[handler] = [.. configs.Select(Make)];

        // A new kind of configuration needs its own case here; without one, registration throws.
        ICityStateSwitcherController Make(ICityStateSwitcherControllerConfig config) =>
            config switch
            {
                CityStateSwitcherByLevelControllerConfig byLevel => new CityStateSwitcherByLevelController(
                    handler,
                    byLevel,
                    signalObservable,
                    campaignLevelProvider
                ),
                CityStateSwitcherByCampControllerConfig byCamp => new CityStateSwitcherByCampController(
                    handler,
                    byCamp,
                    signalObservable,
                    campaignLevelProvider,
                    campMissionProgressService
                ),
                CityStateSwitcherBySignalControllerConfig bySignal => new CityStateSwitcherBySignalController(
                    handler,
                    bySignal,
                    signalObservable
                ),
                _ => throw new ArgumentOutOfRangeException(nameof(config), config, "There is no controller for this configuration."),
            };
    }

    public void UnregisterController(CityStateSwitcherHandler handler)
    {
        // Remove also hands over the list, so a second call, or a call for a handler without
        // configuration, does nothing.
        if (!_switcherControllers.Remove(handler, out var controllers))
            return;
        foreach (var controller in controllers)
            controller.Dispose();
    }
}
