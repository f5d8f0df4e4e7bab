using Newtonsoft.Json;

namespace Korrin.Units;

/// What designers say of a kind of unit.
public sealed class UnitPreset : Asset
{
    private Skin? _otherSkin;

    public UnitId Id { get; init; } = new();
    public LocalizationId Name { get; init; } = new();

    /// Whom it belongs to: empty for whoever is no enemy of the streets.
    public GangId Gang { get; init; } = new();
    public LocalizationId Description { get; init; } = new();

    /// For pictures of the interface.
    public UnitStandAnimationConfig StandConfig { get; init; } = new();

    /// How it stands and walks in a fight.
    public int IdleStyle { get; init; }
    public int IdleSpecial { get; init; }
    public int MoveStyle { get; init; } = 1;

    /// Without it the unit always moves as in a fight. Only the player's side knows when a fight is over.
    public bool EnableRelaxStyle { get; init; }
    public int IdleRelaxStyle { get; init; }

    /// All that everybody has: they stretch, look round and do what only they do.
    public IReadOnlyList<int> IdleRelaxSpecial { get; init; } = [10, 11, 12, 13];
    public int MoveRelaxStyle { get; init; }

    /// How much larger it is than the skin, added to a scale of 1.
    public Vector3 SkinSize { get; init; }
    public CharacterControllerConfig? BaseCollider { get; init; }
    public float ColliderRadius { get; init; }
    public MovementStats Movement { get; init; } = new();
    public UnitStats Stats { get; init; } = new();

    /// Its mind; none: it does not act by itself.
    public IBehaviourConfig? BehaviourConfig { get; init; }
    public SkillsList Skills { get; init; } = new();

    /// Which families of skills are there in which state.
    public IReadOnlyList<UnitSkillsEnabledStateConfig> SkillsEnabledStateConfigSet { get; init; } = [];
    public IReadOnlyList<WeaponPreset>? Weapons { get; init; }
    public IReadOnlyList<EquipmentId>? Equipment { get; init; }
    public Skin? Skin
    {
        get => _otherSkin ?? field;
        init;
    }

    /// The flinches to draw from where a hit names none; else any that the skin has.
    public IReadOnlyList<int> DefaultHitReactionIndexes { get; init; } = [];
    public SoundKey? TakeDamageSound { get; init; }
    public SoundKey? DeathSound { get; init; }
    public EffectPreset? DeathEffect { get; init; }
    public float DeathDelay { get; init; }
    public IReadOnlyList<AnimatorTriggerInfo?> WinAnimations { get; init; } = [];

    /// A new one each time, since each keeps its own place among the special idles.
    [JsonIgnore]
    public UnitAnimationsStyle BattleStyle => new(IdleStyle, IdleSpecial, MoveStyle, UnitAnimationStyleType.Battle);

    [JsonIgnore]
    public UnitAnimationsStyle RelaxStyle =>
        EnableRelaxStyle ? new(IdleRelaxStyle, [.. IdleRelaxSpecial], MoveRelaxStyle, UnitAnimationStyleType.Relax) : BattleStyle;

    /// The same in other clothes.
    public UnitPreset Wearing(Skin skin)
    {
        var copy = (UnitPreset)MemberwiseClone();
        copy._otherSkin = skin;
        return copy;
    }
}
