/*
 * Hands the current settings to registered scene components whenever the performance service
 * raises its change event. Initialize attaches the private handler to that event and Dispose
 * detaches it, while Add and Remove just edit the list. A component added after a change hears
 * nothing until the next one.
 */
namespace Korrin.Infrastructure;

/// Something in a scene that depends on what the machine can draw.
public interface IPerformanceDependantComponent
{
    bool IsExist { get; }
    void SettingsUpdated(PerformanceSettingsData settings);
}

public interface IPerformanceDependantStorage
{
    void Add(IPerformanceDependantComponent component);
    void Remove(IPerformanceDependantComponent component);
}

/// Passes every change of the settings on to these components.
public sealed class PerformanceDependantStorage(IPerformanceService performanceService)
    : IPerformanceDependantStorage,
        INeedInitialize,
        IDisposable
{
    private readonly List<IPerformanceDependantComponent> _performanceDependantComponents = [];

    public void Initialize() => performanceService.OnSettingsUpdated += SettingsUpdated;

    public void Dispose() => performanceService.OnSettingsUpdated -= SettingsUpdated;

    public void Add(IPerformanceDependantComponent component) => _performanceDependantComponents.Add(component);

    public void Remove(IPerformanceDependantComponent component) => _performanceDependantComponents.Remove(component);

    private void SettingsUpdated(PerformanceSettingsData settings)
    {
        _performanceDependantComponents.RemoveAll(component => !component.IsExist);
        // Loops over a copy, because a component may add or remove components while it is called,
        // and changing a List during its own foreach throws.
        foreach (var component in _performanceDependantComponents.ToArray())
            component.SettingsUpdated(settings);
    }
}
