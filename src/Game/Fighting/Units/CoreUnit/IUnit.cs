namespace Korrin.Units.CoreUnit;

/// A unit: any character or object that takes part in fights.
public interface IUnit : IDamagable, ISpeaker
{
    UnitTeam Team { get; }
    void SetTeam(UnitTeam team);

    /// Raised when IsActive was set, even to the same value.
    event Action<bool>? OnSetActiveState;

    /// Raised when the unit's object was switched on or off.
    event Action<IUnit, bool>? OnSetActive;

    bool CanMove { get; }
    bool CanUseSkill { get; }

    /// Whether it takes part in the game. Apart from that its object may be switched on or off.
    bool IsActive { get; set; }

    /// False once the unit is destroyed.
    bool IsExist { get; }

    /// Whether it never moves.
    bool IsStatic { get; }

    SoundKey? DeathSound { get; }
    EffectPreset? DeathEffect { get; }

    /// Seconds between its death and the effect.
    float DeathDelay { get; }

    IUnitEventBus Events { get; }
    IUnitSettings Settings { get; }
    IUnitState State { get; }
    IUnitAnimator Animator { get; }
    IUnitBody Body { get; }

    /// Whether the unit must be updated in this frame. In a crowd units skip some updates.
    Stride Stride { get; }
    IObstaclesDetector Detector { get; }
    ICombatManager CombatManager { get; }
    IUnitMovement Movement { get; }
    IUnitStats Stats { get; }
    IWeaponsManager Weapons { get; }
    HealthSystem Health { get; }
    IDeathHandler DeathHandler { get; }
    IUnitInput Input { get; }

    /// The unit's equipment; null for most enemies.
    IUnitEquipment? Equipment { get; }
    ISoundSystem? Sounds { get; }
    IAdditionalUnitSpawner? AdditionalUnitSpawner { get; }

    /// The controller of an enemy; null for other units.
    EnemyController? EnemyController { get; }
    MagicJumpController? MagicJumpController { get; }
    RagdollController? RagdollController { get; }

    string ISpeaker.SpeakerId => Stats.Preset.Id.ToString()!;

    /// The last step of making a unit.
    void Initialize(UnitPreset preset, IAdditionalUnitSpawner? additionalUnitSpawner);

    /// The present skin.
    Skin? Skin { get; }
    void SetSkin(Skin? presetSkin, CharacterSkinId? characterSkinId);
    DebugInfo GetInfo();
    bool TryGetWinAnimation(ref AnimatorTriggerInfo? triggerInfo);
}
