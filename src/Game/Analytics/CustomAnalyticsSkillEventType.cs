namespace Korrin.Analytics;

/// What a skill does besides starting and ending.
public enum CustomAnalyticsSkillEventType
{
    None,
    ZidavoLaunchBoost,
}
