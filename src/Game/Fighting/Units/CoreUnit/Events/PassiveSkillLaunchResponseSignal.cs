namespace Korrin.Units.CoreUnit;

public readonly record struct PassiveSkillLaunchResponseSignal(IChargesPassiveSkill Skill, SkillLaunchStatus LaunchStatus);
