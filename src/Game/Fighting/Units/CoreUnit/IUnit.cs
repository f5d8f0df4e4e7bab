namespace Korrin.Units.CoreUnit;

/// Everybody in the world who moves and fights, as all others see them.
public interface IUnit : IDamagable, ISpeaker
{
    UnitTeam Team { get; }
    void SetTeam(UnitTeam team);

    /// Its activity was set, also to the same.
    event Action<bool>? OnSetActiveState;

    /// Its object was switched on or off.
    event Action<IUnit, bool>? OnSetActive;

    bool CanMove { get; }
    bool CanUseSkill { get; }

    /// Whether it takes part in the game. Apart from that its object may be switched on or off.
    bool IsActive { get; set; }

    /// Whether it is there; until it is destroyed.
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

    /// Whether its work is due in this update: in a crowd it is not in each.
    Stride Stride { get; }
    IObstaclesDetector Detector { get; }
    ICombatManager CombatManager { get; }
    IUnitMovement Movement { get; }
    IUnitStats Stats { get; }
    IWeaponsManager Weapons { get; }
    HealthSystem Health { get; }
    IDeathHandler DeathHandler { get; }
    IUnitInput Input { get; }

    /// What it wears and carries; none for most enemies.
    IUnitEquipment? Equipment { get; }
    ISoundSystem? Sounds { get; }
    IAdditionalUnitSpawner? AdditionalUnitSpawner { get; }

    /// The mind of an enemy; others have none.
    EnemyController? EnemyController { get; }
    MagicJumpController? MagicJumpController { get; }
    RagdollController? RagdollController { get; }

    string ISpeaker.SpeakerId => Stats.Preset.Id.ToString()!;

    /// The last step of making a unit.
    void Initialize(UnitPreset preset, IAdditionalUnitSpawner? additionalUnitSpawner);

    /// What it wears now.
    Skin? Skin { get; }
    void SetSkin(Skin? presetSkin, CharacterSkinId? characterSkinId);
    DebugInfo GetInfo();
    bool TryGetWinAnimation(ref AnimatorTriggerInfo? triggerInfo);
}
