/*
 * Plain settings for three kinds of input analytics, each with its own switch that stays off
 * unless the data turns it on, and with lists that start empty, not null.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class InputAnalyticConfig
{
    public bool IsInputAnalyticsEnabled { get; set; }
    public bool IsOnlyFirstSessionTracked { get; set; }
    public float TrackDuration { get; set; }
    public float HoldDuration { get; set; }
    public List<OverrideHoldDurationConfig> OverrideHoldDurationConfigs { get; set; } = [];
}

public sealed class OverrideHoldDurationConfig
{
    /// <summary>
    /// Starts as null in spite of its type, so every entry needs a key name.
    /// </summary>
    public string KeyName { get; set; } = null!;
    public float HoldDuration { get; set; }
}

public sealed class UiInputAnalyticConfig
{
    public bool IsEnabled { get; set; }
    public List<string> ButtonNames { get; set; } = [];
}

public sealed class PlayerSkillsAnalyticConfig
{
    public bool IsEnabled { get; set; }
    public List<string> SkillKeys { get; set; } = [];
}
