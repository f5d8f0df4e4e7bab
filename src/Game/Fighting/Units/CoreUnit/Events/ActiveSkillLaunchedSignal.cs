namespace Korrin.Units.CoreUnit;

public readonly record struct ActiveSkillLaunchedSignal(IActiveSkill Skill, SkillLaunchStatus LaunchStatus);
