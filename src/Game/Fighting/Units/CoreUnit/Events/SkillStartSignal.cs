namespace Korrin.Units.CoreUnit;

public readonly record struct SkillStartSignal(IActiveSkill Skill);
