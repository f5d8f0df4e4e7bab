/*
 * Lets a mission wait until an activity of one type runs or, with Invert, does not run, by reading
 * the activity's reactive state on demand and calling Tell when it changes.
 */
using R3;

namespace Korrin.Missions;

public sealed record IsActivityRunningConfig : IConditionConfig
{
    public required GameplayActivityType ActivityType { get; init; }
    public bool Invert { get; init; }
    public string Name => $"Is activity ({ActivityType}){(Invert ? " not" : "")} running?";
}

public sealed class IsActivityRunning : AbstractCondition
{
    private readonly IsActivityRunningConfig _config;
    private readonly ReadOnlyReactiveProperty<bool> _isRunning;
    private readonly IDisposable _listener;

    public IsActivityRunning(IsActivityRunningConfig config, IGameplayActivityProvider activities)
    {
        _config = config;
        _isRunning = activities.GetIsRunningState(config.ActivityType);
        // A reactive property hands its current value to a new subscriber at once. Skip(1) drops
        // it, so Tell runs for later changes and not during construction.
        _listener = _isRunning.Skip(1).Subscribe(_ => Tell());
    }

    public override bool IsPassed => _isRunning.CurrentValue != _config.Invert;

    public override void Dispose() => _listener.Dispose();
}
