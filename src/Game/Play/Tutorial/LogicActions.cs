/*
 * Runs a configured action by finding the handler registered for its config's type. ActionService
 * fills its map from the container in Initialize, so Execute throws before that and after Dispose.
 * LogicAction<T> supplies the type key and casts the config, so that a handler only implements the
 * typed Execute.
 */
namespace Korrin.Session.Tutorial;

/// An action of a tutorial, as written in the configuration.
public interface IActionConfig;

/// Runs one kind of action.
public interface IAction
{
    Type ConfigType { get; }
    void Execute(IActionConfig config);
}

public abstract class LogicAction<T> : IAction
    where T : class, IActionConfig
{
    public Type ConfigType => typeof(T);

    public void Execute(IActionConfig config) => Execute((T)config);

    protected abstract void Execute(T config);
}

public interface IActionService
{
    void Execute(IActionConfig config);
}

public sealed class ActionService(Container container) : IActionService, INeedInitialize, IDisposable
{
    private readonly Dictionary<Type, IAction> _actionMap = [];

    public void Initialize()
    {
        // If two actions share a ConfigType, the later one replaces the earlier.
        foreach (var action in container.All<IAction>())
            _actionMap[action.ConfigType] = action;
    }

    public void Execute(IActionConfig config)
    {
        // The exact runtime type is looked up, so a config derived from a handled type is not
        // found.
        if (!_actionMap.TryGetValue(config.GetType(), out var action))
            throw new ConfigurationException($"No action found for config {config.GetType().Name}.");
        action.Execute(config);
    }

    public void Dispose() => _actionMap.Clear();
}
