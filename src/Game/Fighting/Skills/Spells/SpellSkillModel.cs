namespace Korrin.Units.CoreUnit.Skills;

/// A spell of the wand. With a search of its own it needs something that it can act on.
public abstract class SpellSkillModel : ActiveSkillModel
{
    public SoundKey? CastWhooshSoundKey { get; init; }
    public string CastWhooshAnimatorEventTriggerName { get; init; } = "castWhoosh";
    public AnimatorTriggerInfo SkillAnimationTrigger { get; init; } = new();
    public AnimatorTriggerInfo CastFailAnimationTrigger { get; init; } = new();

    /// What is seen at the tip of the wand when there is nothing to cast on.
    public EffectId? CastFailEffectId { get; init; }
    public string CastFailAnimatorEventTriggerName { get; init; } = "castFail";
    public SoundKey? CastFailSoundKey { get; init; }
}
