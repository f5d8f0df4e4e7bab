using R3;

namespace Korrin.Units.CoreUnit;

/// The state of a unit that changes during the game.
public interface IUnitState
{
    IUnitAttributesState Attributes { get; }
    ReadOnlyReactiveProperty<int> Health { get; }
    ReadOnlyReactiveProperty<int> HealthLimit { get; }
    ReadOnlyReactiveProperty<int> SkillEnergy { get; }

    /// The progress of its next attack: 0 none, 1 the moment of the hit.
    float Threat { get; }
    ReadOnlyReactiveProperty<bool> InBattle { get; }

    /// Health from shields, which is lost before the unit's own.
    ReadOnlyReactiveProperty<float> AbsorbHealth { get; }

    event Action? OnThreatChanged;
    event Action<int>? OnReceiveSkillEnergy;
    event Action<int>? OnSpendSkillEnergy;
    event Action<int>? OnHealthStageChange;

    /// The share of health from 0 to 1; 0 until the limit is known.
    float HealthNormalized { get; }
    bool IsOnGround { get; }
    bool IsClimbing { get; }
    bool IsMoving { get; }
    bool IsWallRunning { get; }
    bool DisableSkillInput { get; set; }
    bool DisableMovementInput { get; set; }
    bool PrepareForClimbing { get; }
    bool PrepareForWallRunning { get; }
    bool IsSitting { get; }
    bool IsCinematicPlaying { get; }

    /// The raw stick direction: X to the right, Y ahead.
    Vector2 PureStickDirection { get; set; }

    /// The stick direction turned by the camera: X and Z of the world.
    Vector2 StickDirection { get; set; }

    /// The wanted direction of movement on the ground: X and Z of the world.
    Vector2 MoveDirection { get; set; }

    /// The wanted direction of view on the ground: X and Z of the world.
    Vector2 LookDirection { get; set; }

    /// Metres a second.
    float MoveSpeed { get; set; }
    bool HasAgro { get; set; }
    bool FloatInAir { get; set; }
    bool GlidingInAir { get; set; }

    /// Whether the unit has run long enough to sprint.
    bool ReadyToRunAcceleration { get; }
    bool CanUseSkills { get; }
    bool WallRunningJumping { get; }

    int HealthStage { get; set; }

    /// The weight when enemies choose a target.
    float AttractivenessAsTarget { get; set; }
    bool IsDead { get; }

    /// Seconds in the air. The value has no meaning while the unit is on the ground: check `IsOnGround` first.
    float InAirDuration { get; }

    /// Makes the unit count as having been in the air for long. A hero who replaces another one in the air then falls or flies on at once.
    void ArriveInAir();
    bool HasSelectedMount { get; }
    MountId? SelectedMount { get; }

    /// The mount that the unit is riding.
    IMount? Mount { get; set; }

    /// Chooses a mount; with null the unit dismounts.
    void SetSelectedMount(MountId? mountId);
    float GetSkillEnergyProgress();
    bool HaveEnoughSkillEnergy();
    void InitHealthLimit(int maxHp);
    void SetSkillEnergy(int power);

    /// Gives health, but not above the limit.
    void ReceiveHealth(int health);

    /// Takes health, but not below 0.
    void SpendHealth(int health);
    void ReceiveSkillEnergy(int amount);
    void SpendSkillEnergy();
    void SetHealth(int newHealth);
    void SetThreat(float amount);
    void ResetThreat();
    void SetAbsorbHealth(float amount);
}
