namespace Korrin.Common.Metagame.Configuration.Data.Progressions;

/// What one deed is worth in the logbook.
public sealed class ProgressionCounterExperienceRewardConfig
{
    public ProgressionCounterId ProgressionCounterId { get; set; } = null!;
    public int ExperienceReward { get; set; }
}
