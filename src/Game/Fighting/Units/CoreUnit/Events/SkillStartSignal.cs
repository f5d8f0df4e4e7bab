namespace Korrin.Units.CoreUnit;

/// Fired when the player's hero has started a skill, and again when `SpellShootSkill` aims at another target. Other units do not fire it.
public sealed record SkillStartSignal(IActiveSkill Skill);
