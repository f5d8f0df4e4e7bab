namespace Korrin.Common.Metagame.Entities;

public abstract record SkillSignal(SkillId SkillId, int SkillLevel);

/// A hero has learnt a skill, or was lent one.
public sealed record CharacterSkillObtainedSignal(SkillId SkillId, int SkillLevel) : SkillSignal(SkillId, SkillLevel);

/// A gadget has learnt a skill.
public sealed record GadgetSkillObtainedSignal(SkillId SkillId, int SkillLevel) : SkillSignal(SkillId, SkillLevel);

/// Skills were taken away for good.
public sealed record SkillsRemovedSignal(IReadOnlyList<SkillId> RemovedSkills);
