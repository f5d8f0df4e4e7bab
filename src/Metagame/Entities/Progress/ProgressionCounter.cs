/*
 * Counts game metrics by kind, for the logbook and for districts. The generic base does the work:
 * it checks the metric's type, asks FilterMetric, raises the saved count and reports the reward.
 * Derived classes only choose the metric type and narrow the filter by their configuration. The
 * owner decides what becomes of the experience, as a counter just returns it.
 */
namespace Korrin.Common.Metagame.Entities;

public interface IProgressionCounterInfo
{
    ProgressionCounterId Id { get; }
    bool IsDeferredExperienceDisplay { get; }
}

/// Counts deeds of one kind for ever; each may earn experience.
public interface IProgressionCounter : IProgressionCounterInfo
{
    /// <summary>
    /// The result tells whether the metric was counted; a counted one may still give 0 experience.
    /// </summary>
    bool ConsumeMetric(IGameMetric gameMetric, out int experienceReward);
    int Current { get; }
}

public abstract class ProgressionCounter<TMetric> : IProgressionCounter
    where TMetric : class, IGameMetric
{
    private readonly ProgressionCounterState _state;
    private readonly IProgressionCounterConfig _counterConfig;
    private readonly int _experienceReward;

    protected ProgressionCounter(ProgressionCounterState state, IProgressionCounterConfig counterConfig, int experienceReward)
    {
        AssertUtils.NotNull(state, nameof(state));
        AssertUtils.NotNull(counterConfig, nameof(counterConfig));
        _state = state;
        _counterConfig = counterConfig;
        _experienceReward = experienceReward;
    }

    public ProgressionCounterId Id => _state.Id;
    public bool IsDeferredExperienceDisplay => _counterConfig.IsDeferredExperienceDisplay;
    public int Current => _state.Current;

    public bool ConsumeMetric(IGameMetric gameMetric, out int experienceReward)
    {
        // The type test comes first, so filters see only their own kind of metric; a null metric
        // fails it and is not counted.
        var isCounted = gameMetric is TMetric metric && FilterMetric(metric);
        // Changes the saved state directly. With a reward of 5, a match takes 7 to 8 and gives 5;
        // a metric turned away leaves 7 and gives 0.
        if (isCounted)
            _state.Current++;
        experienceReward = isCounted ? _experienceReward : 0;
        return isCounted;
    }

    /// <summary>
    /// Accepts everything of the right type unless overridden.
    /// </summary>
    protected virtual bool FilterMetric(TMetric metric) => true;
}

public sealed class CompleteCampProgressionCounter(
    ProgressionCounterState state,
    CompleteCampProgressionCounterConfig config,
    int experienceReward
) : ProgressionCounter<CompleteCampMetric>(state, config, experienceReward)
{
    /// <summary>
    /// Counts camps of the configured set only.
    /// </summary>
    protected override bool FilterMetric(CompleteCampMetric metric) => metric.CampSetId == config.CampSetId;
}

public sealed class CompleteMissionProgressionCounter(
    ProgressionCounterState state,
    CompleteMissionProgressionCounterConfig config,
    int experienceReward
) : ProgressionCounter<CompleteMissionMetric>(state, config, experienceReward)
{
    /// <summary>
    /// Both must fit: the family has to be equal, and the type has to be among those listed. An
    /// empty list of types therefore counts nothing.
    /// </summary>
    protected override bool FilterMetric(CompleteMissionMetric metric) =>
        metric.MissionFamily == config.MissionFamily && config.MissionTypes.Contains(metric.MissionType);
}

/// <summary>
/// Has no filter, so every KillEnemyMetric counts, whatever the enemy.
/// </summary>
public sealed class KillEnemyProgressionCounter(
    ProgressionCounterState state,
    KillEnemyProgressionCounterConfig config,
    int experienceReward
) : ProgressionCounter<KillEnemyMetric>(state, config, experienceReward);

public sealed class OpenLootBoxProgressionCounter(
    ProgressionCounterState state,
    OpenLootBoxProgressionCounterConfig config,
    int experienceReward
) : ProgressionCounter<OpenLootBoxMetric>(state, config, experienceReward)
{
    /// <summary>
    /// Public, so that the box type being counted can be read from outside; the filter below uses
    /// the same value.
    /// </summary>
    public LootBoxType LootBoxType => config.LootBoxType;

    protected override bool FilterMetric(OpenLootBoxMetric metric) => metric.LootBoxType == LootBoxType;
}
