namespace Korrin.Common.Metagame.Entities;

public readonly record struct BattlePassCounterExperienceEarnedSignal(int ExperienceEarned, ProgressionCounterId ProgressionCounterId);

public readonly record struct BattlePassExperienceChangedSignal(int OldExperience, int NewExperience, ProgressionCounterId ProgressionCounterId);

public readonly record struct BattlePassLevelChangedSignal(int OldLevel, int NewLevel, ProgressionCounterId ProgressionCounterId);

public abstract class ProgressionRewardCollectedSignal
{
    public int Level { get; set; }
    public IContent? Reward { get; set; }
}

public sealed class BattlePassRewardCollectedSignal : ProgressionRewardCollectedSignal
{
    public BattlePassRewardCollectedSignal(bool isPremium, int level, IContent reward) => (IsPremium, Level, Reward) = (isPremium, level, reward);
    public bool IsPremium { get; }
}

/// A page or a daily gift was collected.
public readonly record struct DailyRewardCollectedSignal;
