/*
 * Carries news of logbook progress and collected rewards to whoever listens. BattlePass fires the
 * first three in the order they stand here, the second and third only when the total or the level
 * really changed.
 */
namespace Korrin.Common.Metagame.Entities;

public sealed record BattlePassCounterExperienceEarnedSignal(int ExperienceEarned, ProgressionCounterId ProgressionCounterId);

public sealed record BattlePassExperienceChangedSignal(int OldExperience, int NewExperience, ProgressionCounterId ProgressionCounterId);

public sealed record BattlePassLevelChangedSignal(int OldLevel, int NewLevel, ProgressionCounterId ProgressionCounterId);

/// <summary>
/// The setters let a derived class fill in the values in its constructor; Reward stays null until
/// that is done.
/// </summary>
public abstract class ProgressionRewardCollectedSignal
{
    public int Level { get; set; }
    public IContent? Reward { get; set; }
}

public sealed class BattlePassRewardCollectedSignal : ProgressionRewardCollectedSignal
{
    public BattlePassRewardCollectedSignal(bool isPremium, int level, IContent reward)
    {
        IsPremium = isPremium;
        Level = level;
        Reward = reward;
    }

    public bool IsPremium { get; }
}

/// A reward of the logbook or a daily gift was collected.
public sealed record DailyRewardCollectedSignal;
