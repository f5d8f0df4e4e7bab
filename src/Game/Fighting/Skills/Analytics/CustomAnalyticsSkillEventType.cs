namespace Korrin.Units.CoreUnit.Skills;

/// Events of a skill besides its start and end.
public enum CustomAnalyticsSkillEventType
{
    None,

    /// The leap at the end of a zip.
    ZidavoLaunchBoost,
}
