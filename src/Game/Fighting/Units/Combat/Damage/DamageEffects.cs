namespace Korrin.Units.CoreUnit.Combat;

/// Visual effects, sounds and vibration of a hit. A copy shares only objects that never change.
public sealed record DamageEffects
{
    public bool SlowMotion { get; set; }

    /// The slow motion; without a duration the game's usual one counts.
    public SlowMotionSettings SlowMotionConfig { get; set; } = new();
    public ShakeCameraSettings ShakeCameraSettings { get; set; } = new();
    public int KnockDownAnimationIndex { get; set; }

    /// The victim's hit and death animation; below 0 one of its default ones.
    public int HitAnimationIndex { get; set; } = -1;
    public int DeathAnimationIndex { get; set; } = -1;

    /// The bone of the victim where the effect appears.
    public HumanBone TargetBone { get; set; }
    public bool ShowFX { get; set; } = true;

    /// Whether the effect stays at the place of the hit.
    public bool DetachEffect { get; set; }

    /// Seconds that are added to the spell that fires this shot.
    public float SkillProlongation { get; set; }
    public EffectId? EffectId { get; set; } = new("hitEffect");
    public SkinnedEffectPreset? SkinnedEffectPreset { get; set; }
    public SoundKey Sound { get; set; } = new();
    public HapticEffectPreset? HapticEffectPreset { get; set; }
    public bool HasSpellColor { get; set; }
    public Color SpellColor { get; set; } = Color.White;
}
