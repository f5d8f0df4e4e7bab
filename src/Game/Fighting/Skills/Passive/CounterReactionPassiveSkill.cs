namespace Korrin.Units.CoreUnit.Skills;

public sealed class CounterReactionPassiveSkillModel : PassiveSkillModel
{
    public required CounterReactionType ReactionType { get; init; }

    /// The attributes that the unit has as long as it has this skill.
    public IReadOnlyList<UnitAttribute> InstantAttributes { get; init; } = [];

    /// The attributes that the unit has while a counter reaction is allowed. The reactions require them.
    public IReadOnlyList<UnitAttribute> TemporarryAttributes { get; init; } = [];

    /// The condition for hits that count.
    public required CounterReactionLaunchCondition ConditionToTrigger { get; init; }

    /// The highest priority of a hit that can be countered.
    public int Priority { get; init; }

    /// Seconds of cooldown after LaunchesForCooldown counter reactions.
    public float Cooldown { get; init; }
    public int LaunchesForCooldown { get; init; } = 1;

    /// The greatest number of counter reactions in the unit's life; 0: unlimited.
    public int LaunchesLimit { get; init; }

    /// The number of hits that the unit takes before each counter reaction.
    public int AttemptsQuantityForLaunch { get; init; }

    /// Seconds without a hit after which the count starts again; 0: never.
    public float ResetLaunchAttemptsDelay { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new CounterReactionPassiveSkill(this, unit);
}

/// Allows the unit counter reactions, within these limits.
public sealed class CounterReactionPassiveSkill(CounterReactionPassiveSkillModel model, IUnit unit)
    : AbstractPassiveSkill<CounterReactionPassiveSkillModel>(model, unit)
{
    private int _launchesQuantity;
    private int _totalLaunches;
    private int _launchAttemptsCount;
    private double _availableToLaunchTime;
    private double _lastLaunchAttemptTime;

    private bool IsReachLaunchesLimit => Model.LaunchesLimit > 0 && _totalLaunches >= Model.LaunchesLimit;
    private bool CanEnableCounterReaction =>
        Clock.Now >= _availableToLaunchTime && !IsReachLaunchesLimit && _launchAttemptsCount >= Model.AttemptsQuantityForLaunch;

    protected override void EnableOnUnit()
    {
        Unit.Events.Subscribe<StartCounterReactionSignal>(Count);
        Unit.Events.Subscribe<TakeDamageSignal>(Judge);
        Unit.State.Attributes.Hold(this, Model.InstantAttributes);
    }

    protected override void DisableOnUnit()
    {
        Unit.Events.Unsubscribe<StartCounterReactionSignal>(Count);
        Unit.Events.Unsubscribe<TakeDamageSignal>(Judge);
        Unit.State.Attributes.TryRemove(Model.TemporarryAttributes);
        Unit.State.Attributes.Release(this);
    }

    private void Judge(TakeDamageSignal signal)
    {
        var counts =
            signal.Damage.TemporaryData.Priority <= Model.Priority && Model.ConditionToTrigger.CanRun(Unit, signal.Damage.Attributes());
        if (counts && CanEnableCounterReaction)
            Unit.State.Attributes.TryApply(Model.TemporarryAttributes);
        else
            Unit.State.Attributes.TryRemove(Model.TemporarryAttributes);
        if (!counts)
            return;
        if (Model.ResetLaunchAttemptsDelay > 0 && Clock.Now >= _lastLaunchAttemptTime + Model.ResetLaunchAttemptsDelay)
            _launchAttemptsCount = 0;
        _lastLaunchAttemptTime = Clock.Now;
        _launchAttemptsCount++;
    }

    private void Count(StartCounterReactionSignal signal)
    {
        if (signal.ReactionType != Model.ReactionType)
            return;
        _launchAttemptsCount = 0;
        _totalLaunches++;
        if (++_launchesQuantity < Model.LaunchesForCooldown)
            return;
        _launchesQuantity = 0;
        _availableToLaunchTime = Clock.Now + Model.Cooldown;
    }
}
