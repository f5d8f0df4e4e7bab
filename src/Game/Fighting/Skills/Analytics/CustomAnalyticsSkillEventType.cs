namespace Korrin.Units.CoreUnit.Skills;

/// What a skill does besides starting and ending.
public enum CustomAnalyticsSkillEventType
{
    None,
    ZidavoLaunchBoost,
}
