namespace Korrin.Units.CoreUnit.Skills;

/// A spell that is cast with the wand. With its own target search it needs a target on which it works.
public abstract class SpellSkillModel : ActiveSkillModel
{
    public SoundKey? CastWhooshSoundKey { get; init; }
    public string CastWhooshAnimatorEventTriggerName { get; init; } = "castWhoosh";
    public AnimatorTriggerInfo SkillAnimationTrigger { get; init; } = new();
    public AnimatorTriggerInfo CastFailAnimationTrigger { get; init; } = new();

    /// The effect at the tip of the wand when there is no valid target.
    public EffectId? CastFailEffectId { get; init; }
    public string CastFailAnimatorEventTriggerName { get; init; } = "castFail";
    public SoundKey? CastFailSoundKey { get; init; }
}
