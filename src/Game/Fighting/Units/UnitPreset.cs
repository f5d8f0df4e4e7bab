using Newtonsoft.Json;

namespace Korrin.Units;

/// The designers' settings of a unit.
public sealed class UnitPreset : Asset
{
    private Skin? _otherSkin;

    public UnitId Id { get; init; } = new();
    public LocalizationId Name { get; init; } = new();
    public LocalizationId Description { get; init; } = new();

    /// The pose in pictures of the interface.
    public UnitStandAnimationConfig StandConfig { get; init; } = new();

    /// The animations for standing and walking in a fight.
    public int IdleStyle { get; init; }
    public int IdleSpecial { get; init; }
    public int MoveStyle { get; init; } = 1;

    /// Whether the unit has other animations outside fights. Only units on the player's side change to them after a fight.
    public bool EnableRelaxStyle { get; init; }
    public int IdleRelaxStyle { get; init; }

    /// The special idle animations outside fights. The default ones exist for all units.
    public IReadOnlyList<int> IdleRelaxSpecial { get; init; } = [10, 11, 12, 13];
    public int MoveRelaxStyle { get; init; }

    /// The size relative to the skin. It is added to a scale of 1.
    public Vector3 SkinSize { get; init; }
    public CharacterControllerConfig? BaseCollider { get; init; }
    public float ColliderRadius { get; init; }
    public MovementStats Movement { get; init; } = new();
    public UnitStats Stats { get; init; } = new();

    /// The behaviour; null for units that do not act on their own.
    public IBehaviourConfig? BehaviourConfig { get; init; }
    public SkillsList Skills { get; init; } = new();

    /// The families of skills that are enabled in each state.
    public IReadOnlyList<UnitSkillsEnabledStateConfig> SkillsEnabledStateConfigSet { get; init; } = [];
    public IReadOnlyList<WeaponPreset>? Weapons { get; init; }
    public IReadOnlyList<EquipmentId>? Equipment { get; init; }
    public Skin? Skin
    {
        get => _otherSkin ?? field;
        init;
    }

    /// The hit animations to choose from when a hit defines none. If empty, the skin's default ones are used.
    public IReadOnlyList<int> DefaultHitReactionIndexes { get; init; } = [];
    public SoundKey? TakeDamageSound { get; init; }
    public SoundKey? DeathSound { get; init; }
    public EffectPreset? DeathEffect { get; init; }
    public float DeathDelay { get; init; }
    public IReadOnlyList<AnimatorTriggerInfo?> WinAnimations { get; init; } = [];

    /// Returns a new object each time, because each one remembers the next special idle animation.
    [JsonIgnore]
    public UnitAnimationsStyle BattleStyle => new(IdleStyle, IdleSpecial, MoveStyle, UnitAnimationStyleType.Battle);

    [JsonIgnore]
    public UnitAnimationsStyle RelaxStyle =>
        EnableRelaxStyle ? new(IdleRelaxStyle, [.. IdleRelaxSpecial], MoveRelaxStyle, UnitAnimationStyleType.Relax) : BattleStyle;

    /// Returns a copy with another skin.
    public UnitPreset Wearing(Skin skin)
    {
        var copy = (UnitPreset)MemberwiseClone();
        copy._otherSkin = skin;
        return copy;
    }
}
