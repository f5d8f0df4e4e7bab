namespace Korrin.World;

/// Passes triggered values on to the code that is waiting for them at that moment.
public interface ITriggerService
{
    ITriggerProvider<T> GetTrigger<T>();
    void Trigger<T>(T value);
}

public interface ITriggerProvider<T>
{
    event Action<T>? OnTriggered;
}

public sealed class TriggerService : ITriggerService
{
    private readonly Dictionary<Type, object> _triggers = [];

    public ITriggerProvider<T> GetTrigger<T>() => Get<T>();

    public void Trigger<T>(T value) => Get<T>().CallTrigger(value);

    private TriggerProvider<T> Get<T>()
    {
        if (!_triggers.TryGetValue(typeof(T), out var trigger))
            _triggers[typeof(T)] = trigger = new TriggerProvider<T>();
        return (TriggerProvider<T>)trigger;
    }
}

public sealed class TriggerProvider<T> : ITriggerProvider<T>
{
    public event Action<T>? OnTriggered;

    public void CallTrigger(T value) => OnTriggered?.Invoke(value);
}
