namespace Korrin.Units.CoreUnit;

/// Fired when a button has started a skill or failed to, and when the charges of a skill change: the status tells which.
public sealed record ActiveSkillLaunchedSignal(IActiveSkill Skill, SkillLaunchStatus LaunchStatus);
