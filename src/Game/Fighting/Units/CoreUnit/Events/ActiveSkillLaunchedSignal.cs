namespace Korrin.Units.CoreUnit;

public sealed record ActiveSkillLaunchedSignal(IActiveSkill Skill, SkillLaunchStatus LaunchStatus);
