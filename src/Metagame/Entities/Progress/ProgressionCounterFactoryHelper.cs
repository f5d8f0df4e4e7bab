/*
 * Picks the progression counter that belongs to a configuration, by the configuration's runtime
 * type. Callers see only interfaces on both ends, so a new kind of counter needs an arm here
 * before it can be created.
 */
namespace Korrin.Common.Metagame.Entities;

public static class ProgressionCounterFactoryHelper
{
    /// <summary>
    /// The type patterns do not match null, so a missing configuration gets its own arm; without
    /// it, null would reach the last arm and fail there on GetType.
    /// </summary>
    public static IProgressionCounter Create(
        ProgressionCounterState progressionCounterState,
        IProgressionCounterConfig progressionCounterConfig,
        int experienceReward
    ) =>
        progressionCounterConfig switch
        {
            CompleteCampProgressionCounterConfig config => new CompleteCampProgressionCounter(
                progressionCounterState,
                config,
                experienceReward
            ),
            CompleteMissionProgressionCounterConfig config => new CompleteMissionProgressionCounter(
                progressionCounterState,
                config,
                experienceReward
            ),
            OpenLootBoxProgressionCounterConfig config => new OpenLootBoxProgressionCounter(
                progressionCounterState,
                config,
                experienceReward
            ),
            KillEnemyProgressionCounterConfig config => new KillEnemyProgressionCounter(progressionCounterState, config, experienceReward),
            null => throw new ArgumentNullException(nameof(progressionCounterConfig)),
            _ => throw new NotImplementedException(
                $"The progression counter configuration of type {progressionCounterConfig.GetType().Name} is not supported."
            ),
        };
}
