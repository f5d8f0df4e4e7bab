using R3;

namespace Korrin.Units.CoreUnit;

/// All that changes about a unit while the game runs.
public interface IUnitState
{
    IUnitAttributesState Attributes { get; }
    ReadOnlyReactiveProperty<int> Health { get; }
    ReadOnlyReactiveProperty<int> HealthLimit { get; }
    ReadOnlyReactiveProperty<int> SkillEnergy { get; }

    /// How near its next attack is: 0 none, 1 now.
    float Threat { get; }
    ReadOnlyReactiveProperty<bool> InBattle { get; }

    /// Health in front of its own, from shields.
    ReadOnlyReactiveProperty<float> AbsorbHealth { get; }

    event Action? OnThreatChanged;
    event Action<int>? OnReceiveSkillEnergy;
    event Action<int>? OnSpendSkillEnergy;
    event Action<int>? OnHealthStageChange;

    /// From 0 to 1; 0 before the limit is known.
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

    /// The stick as it is: x to the right, y ahead.
    Vector2 PureStickDirection { get; set; }
    Vector2 StickDirection { get; set; }

    /// Where it wants to go, on the ground: x and z.
    Vector2 MoveDirection { get; set; }

    /// Where it wants to look, on the ground: x and z.
    Vector2 LookDirection { get; set; }

    /// Metres a second.
    float MoveSpeed { get; set; }
    bool HasAgro { get; set; }
    bool FloatInAir { get; set; }
    bool GlidingInAir { get; set; }
    bool ReadyToRunAcceleration { get; }
    bool CanUseSkills { get; }
    bool WallRunningJumping { get; }

    int HealthStage { get; set; }

    /// A weight for whoever chooses a target.
    float AttractivenessAsTarget { get; set; }
    bool IsDead { get; }

    /// Seconds in the air; on the ground all the time since the start.
    float InAirDuration { get; }

    /// Counts as if it had been in the air for long: who takes another's place up there falls or flies on at once.
    void ArriveInAir();
    bool HasSelectedMount { get; }
    MountId? SelectedMount { get; }

    /// What it rides now.
    IMount? Mount { get; set; }

    /// Chooses a mount; none lets it dismount.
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
