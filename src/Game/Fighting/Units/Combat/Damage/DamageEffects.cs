namespace Korrin.Units.CoreUnit.Combat;

/// How a hit looks, sounds and feels. The copy shares only what never changes.
public sealed record DamageEffects
{
    public bool SlowMotion { get; set; }

    /// The slow motion; without a duration the game's usual one counts.
    public SlowMotionSettings SlowMotionConfig { get; set; } = new();
    public ShakeCameraSettings ShakeCameraSettings { get; set; } = new();
    public int KnockDownAnimationIndex { get; set; }

    /// The flinch and the death of the victim; below 0 any of its own.
    public int HitAnimationIndex { get; set; } = -1;
    public int DeathAnimationIndex { get; set; } = -1;

    /// Where the effect sits on the victim.
    public HumanBone TargetBone { get; set; }
    public bool ShowFX { get; set; } = true;

    /// Whether the effect stays where it was struck.
    public bool DetachEffect { get; set; }

    /// Seconds more that a spell plays which shoots this.
    public float SkillProlongation { get; set; }
    public EffectId? EffectId { get; set; } = new("hitEffect");
    public SkinnedEffectPreset? SkinnedEffectPreset { get; set; }
    public SoundKey Sound { get; set; } = new();
    public HapticEffectPreset? HapticEffectPreset { get; set; }
    public bool HasSpellColor { get; set; }
    public Color SpellColor { get; set; } = Color.White;
}
