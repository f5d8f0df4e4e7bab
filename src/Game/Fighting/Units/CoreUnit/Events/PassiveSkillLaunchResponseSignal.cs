namespace Korrin.Units.CoreUnit;

public sealed record PassiveSkillLaunchResponseSignal(IChargesPassiveSkill Skill, SkillLaunchStatus LaunchStatus);
