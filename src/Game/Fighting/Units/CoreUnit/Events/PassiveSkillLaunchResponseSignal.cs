namespace Korrin.Units.CoreUnit;

/// Fired when the charges of a passive skill have changed. The status is always `Update`.
public sealed record PassiveSkillLaunchResponseSignal(IChargesPassiveSkill Skill, SkillLaunchStatus LaunchStatus);
