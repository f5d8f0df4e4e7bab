namespace Korrin.Common.Metagame.Entities;

public abstract record SkillSignal(SkillId SkillId, int SkillLevel);

/// A hero has learnt something.
public sealed record CharacterSkillObtainedSignal(SkillId SkillId, int SkillLevel) : SkillSignal(SkillId, SkillLevel);

/// A gadget has got better.
public sealed record GadgetSkillObtainedSignal(SkillId SkillId, int SkillLevel) : SkillSignal(SkillId, SkillLevel);

/// Skills were taken away for good.
public sealed record SkillsRemovedSignal(IReadOnlyList<SkillId> RemovedSkills);
