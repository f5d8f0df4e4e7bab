namespace Korrin.Common.Metagame.Core;

/// A position on a ladder of levels.
public sealed record ProgressionLevelInfo(int Level, int ExperienceInLevel, int ExperienceForNextLevel, bool IsMaxLevel)
{
    public int Level { get; set; } = Level;
    public int ExperienceInLevel { get; set; } = ExperienceInLevel;
    public int ExperienceForNextLevel { get; set; } = ExperienceForNextLevel;
    public bool IsMaxLevel { get; set; } = IsMaxLevel;
}
