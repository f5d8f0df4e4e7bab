namespace Korrin.Common.Metagame.Entities;

/// A skill in its tree, and whether all above it is learnt.
public sealed record SkillSlot(Skill Skill, bool IsUnlocked);
