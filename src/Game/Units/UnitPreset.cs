namespace Korrin.Units;

/// What designers say of a kind of unit.
public sealed class UnitPreset : Asset
{
    public UnitId Id { get; init; } = new();
    /// Added to a scale of 1.
    public Vector3 SkinSize { get; init; }
    public CharacterControllerConfig? BaseCollider { get; init; }
    public float ColliderRadius { get; init; }
    public MovementStats Movement { get; init; } = new();
    public UnitStats Stats { get; init; } = new();
    public SkillsList Skills { get; init; } = new();
    /// Which families of skills are there in which state.
    public IReadOnlyList<UnitSkillsEnabledStateConfig> SkillsEnabledStateConfigSet { get; init; } = [];
    public IReadOnlyList<WeaponPreset>? Weapons { get; init; }
    public IReadOnlyList<EquipmentId>? Equipment { get; init; }
    public Skin? Skin { get; init; }
    /// Drawn from where a hit names none; else any that the skin has.
    public IReadOnlyList<int> DefaultHitReactionIndexes { get; init; } = [];
    public SoundKey? DeathSound { get; init; }
    public EffectPreset? DeathEffect { get; init; }
    public float DeathDelay { get; init; }
    public IReadOnlyList<AnimatorTriggerInfo?> WinAnimations { get; init; } = [];
}
