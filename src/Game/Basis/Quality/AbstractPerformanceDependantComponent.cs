/*
 * Ties a component to the performance settings. Construct stores the service, adds the component
 * to the storage and then calls OnConstructed, which applies the current settings if there are
 * any. When the component is gone, it leaves the storage.
 */
namespace Korrin.Infrastructure;

/// Receives new performance settings as long as it exists.
public abstract class AbstractPerformanceDependantComponent : SceneComponent, IPerformanceDependantComponent
{
    private IPerformanceDependantStorage? _storage;

    public virtual bool IsExist => this.IsAlive;

    protected IPerformanceService PerformanceService { get; private set; } = null!;

    public void Construct(IPerformanceService performanceService, IPerformanceDependantStorage storage)
    {
        PerformanceService = performanceService;
        _storage = storage;
        storage.Add(this);
        OnConstructed();
    }

    public abstract void SettingsUpdated(PerformanceSettingsData settings);

    /// Runs before any settings are applied.
    protected virtual void OnConstructed()
    {
        if (PerformanceService.CurrentPerformanceSettings is { } settings)
            SettingsUpdated(settings);
    }

    /// <summary>
    /// The storage is null if Construct was never called.
    /// </summary>
    protected override void OnGone() => _storage?.Remove(this);
}
