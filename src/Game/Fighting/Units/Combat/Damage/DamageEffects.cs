namespace Korrin.Units.CoreUnit.Combat;

/// How a hit looks, sounds and feels. The copy shares only what never changes.
public sealed record DamageEffects
{
    public bool SlowMotion { get; set; }

    /// Without a duration the game's usual one counts.
    public SlowMotionSettings SlowMotionConfig { get; set; } = new();
    public ShakeCameraSettings ShakeCameraSettings { get; set; } = new();
    public int KnockDownAnimationIndex { get; set; }

    /// Below 0: any of the victim's own. The same holds for the next one.
    public int HitAnimationIndex { get; set; } = -1;
    public int DeathAnimationIndex { get; set; } = -1;

    /// Where the effect sits on the victim.
    public HumanBone TargetBone { get; set; }
    public bool ShowFX { get; set; } = true;

    /// It stays where it was struck.
    public bool DetachEffect { get; set; }

    /// Seconds more for the spell that shoots it.
    public float SkillProlongation { get; set; }
    public EffectId? EffectId { get; set; } = new("hitEffect");
    public SkinnedEffectPreset? SkinnedEffectPreset { get; set; }
    public SoundKey Sound { get; set; } = new();
    public HapticEffectPreset? HapticEffectPreset { get; set; }
    public bool HasSpellColor { get; set; }
    public Color SpellColor { get; set; } = Color.White;
}
