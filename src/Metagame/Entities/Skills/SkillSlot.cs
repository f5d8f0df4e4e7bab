namespace Korrin.Common.Metagame.Entities;

/// A skill in its tree, and whether all skills above it are learnt.
public sealed record SkillSlot(Skill Skill, bool IsUnlocked);
