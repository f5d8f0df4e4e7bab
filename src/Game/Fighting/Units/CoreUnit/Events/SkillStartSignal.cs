namespace Korrin.Units.CoreUnit;

public sealed record SkillStartSignal(IActiveSkill Skill);
