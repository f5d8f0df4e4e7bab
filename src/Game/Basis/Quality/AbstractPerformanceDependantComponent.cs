namespace Korrin.Infrastructure;

/// Hears of new settings as long as it lives.
public abstract class AbstractPerformanceDependantComponent : SceneComponent, IPerformanceDependantComponent
{
    private IPerformanceDependantStorage? _storage;

    public virtual bool IsExist => this.IsAlive;

    protected IPerformanceService PerformanceService { get; private set; } = null!;

    public void Construct(IPerformanceService performanceService, IPerformanceDependantStorage storage)
    {
        (PerformanceService, _storage) = (performanceService, storage);
        storage.Add(this);
        OnConstructed();
    }

    public abstract void SettingsUpdated(PerformanceSettingsData settings);

    protected virtual void OnConstructed() => SettingsUpdated(PerformanceService.CurrentPerformanceSettings);

    protected override void OnGone() => _storage?.Remove(this);
}
