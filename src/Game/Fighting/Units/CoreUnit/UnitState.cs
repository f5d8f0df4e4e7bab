/*
 * Holds the changing values of one unit: health, skill energy, threat, mount choice, input and
 * movement flags. The constructor hooks into Attributes, which then drive the flags in two ways: a
 * flag tied to one attribute is set by its own subscription, while Derive recomputes those that
 * combine several. Health, energy, absorb health and battle status are reactive properties exposed
 * as read-only, so outside code can watch them but not write them directly.
 */
using R3;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// The state of one unit. Many flags are copied from attributes, so that movement code can read them quickly.
public sealed class UnitState : IUnitState
{
    private const float SmallestAbsorbChange = 0.1f;

    private readonly ReactiveProperty<int> _health = new();
    private readonly ReactiveProperty<int> _healthLimit = new();
    private readonly ReactiveProperty<int> _skillEnergy = new();
    private readonly ReactiveProperty<bool> _inBattle = new();
    private readonly ReactiveProperty<float> _absorbHealth = new();
    private readonly SkillEnergySettings _skillEnergySettings;
    private readonly ISkillEnergyCheatOptions _skillEnergyCheatOptions;
    private double _inAirStartTime;
    private bool _isMountAllowed = true;

    public UnitState(IUnitSettings settings, SkillEnergySettings skillEnergySettings, ISkillEnergyCheatOptions skillEnergyCheatOptions)
    {
        _skillEnergySettings = skillEnergySettings;
        _skillEnergyCheatOptions = skillEnergyCheatOptions;
        Attributes = new UnitAttributesState(settings.CalculatedConditions);
        Attributes.OnAttributesChanged += Derive;
        // The event reports only later changes, so the starting attributes are read once by hand.
        // Attributes must be set before this, because Derive reads it.
        Derive();

        Attributes.Subscribe(Dead, value => IsDead = value);
        Attributes.Subscribe(BeginWallRunning, value => PrepareForWallRunning = value);
        Attributes.Subscribe(WallRunning, value => IsWallRunning = value);
        Attributes.Subscribe(BeginClimbing, value => PrepareForClimbing = value);
        Attributes.Subscribe(WallRunningJump, value => WallRunningJumping = value);
        Attributes.Subscribe(Climbing, value => IsClimbing = value);
        Attributes.Subscribe(Moving, value => IsMoving = value);
        Attributes.Subscribe(InAir, SetInAir);
        Attributes.Subscribe(CinematicPlaying, value => IsCinematicPlaying = value);
        // The qualified name is needed wherever a property of this class has the same name as the
        // attribute and hides the static import.
        Attributes.Subscribe(UnitAttributesUtility.HasAgro, value => HasAgro = value);
        Attributes.Subscribe(UnitAttributesUtility.FloatInAir, value => FloatInAir = value);
        Attributes.Subscribe(UnitAttributesUtility.GlidingInAir, value => GlidingInAir = value);
        Attributes.Subscribe(DisableSkills, value => CanUseSkills = !value);
        Attributes.Subscribe(UnitAttributesUtility.IsOnVehicle, value => IsOnVehicle = value);
    }

    public event Action? OnThreatChanged;
    public event Action<int>? OnReceiveSkillEnergy;
    public event Action<int>? OnSpendSkillEnergy;
    public event Action<int>? OnHealthStageChange;

    public IUnitAttributesState Attributes { get; }
    public ReadOnlyReactiveProperty<int> Health => _health;
    public ReadOnlyReactiveProperty<int> HealthLimit => _healthLimit;
    public ReadOnlyReactiveProperty<int> SkillEnergy => _skillEnergy;
    public ReadOnlyReactiveProperty<bool> InBattle => _inBattle;
    public ReadOnlyReactiveProperty<float> AbsorbHealth => _absorbHealth;
    public float Threat { get; private set; }

    public bool IsOnGround { get; private set; }
    public bool IsClimbing { get; private set; }
    public bool IsMoving { get; private set; }
    public bool IsWallRunning { get; private set; }
    public bool PrepareForClimbing { get; private set; }
    public bool PrepareForWallRunning { get; private set; }
    public bool IsSitting { get; private set; }
    public bool IsCinematicPlaying { get; private set; }
    public bool WallRunningJumping { get; private set; }
    public bool IsOnVehicle { get; private set; }
    public bool ReadyToRunAcceleration { get; private set; }
    public bool CanUseSkills { get; private set; }
    public bool IsDead { get; private set; }

    /// Whether it has the attribute `HasAgro`. The next change of the attribute overwrites what is set here.
    public bool HasAgro { get; set; }

    /// Whether it hovers. The next change of the attribute overwrites what is set here.
    public bool FloatInAir { get; set; }

    /// Whether it glides. The next change of the attribute overwrites what is set here.
    public bool GlidingInAir { get; set; }

    /// <summary>
    /// From here to AttractivenessAsTarget the values are only held: no method of this class reads
    /// them or reacts to a change.
    /// </summary>
    public bool DisableSkillInput { get; set; }
    public bool DisableMovementInput { get; set; }
    public Vector2 PureStickDirection { get; set; }
    public Vector2 StickDirection { get; set; }
    public Vector2 MoveDirection { get; set; }
    public Vector2 LookDirection { get; set; }
    public float MoveSpeed { get; set; }
    public float AttractivenessAsTarget { get; set; } = 1;

    public bool HasSelectedMount { get; private set; }
    public MountId? SelectedMount { get; private set; }
    public IMount? Mount { get; set; }

    /// The present health stage. Every assignment raises the event, even with the same value.
    public int HealthStage
    {
        get;
        set
        {
            field = value;
            OnHealthStageChange?.Invoke(value);
        }
    }

    /// <summary>
    /// The limit is 0 until InitHealthLimit runs, hence the guard against dividing by 0. The cast
    /// keeps the fraction: 50 of 200 gives 0.25.
    /// </summary>
    public float HealthNormalized => _healthLimit.Value == 0 ? 0 : (float)_health.Value / _healthLimit.Value;
    public float InAirDuration => MathF.Max(0, (float)(Clock.Now - _inAirStartTime));

    /// <summary>
    /// The cheat only pretends a full store: the reactive property keeps its real amount, and so do
    /// its subscribers.
    /// </summary>
    private int EnergyNow => _skillEnergyCheatOptions.UnlimitedSkillEnergy ? _skillEnergySettings.RequiredAmountForUse : _skillEnergy.Value;

    /// Sets the limit before the health, because subscribers to the health read its share of the limit.
    public void InitHealthLimit(int maxHp)
    {
        _healthLimit.Value = maxHp;
        _health.Value = maxHp;
    }

    public void SetHealth(int newHealth) => _health.Value = newHealth;

    public void ReceiveHealth(int health) => _health.Value = Math.Min(_health.Value + health, _healthLimit.Value);

    /// <summary>
    /// At 30 health, spending 50 leaves 0. That does not set IsDead, which follows the Dead
    /// attribute alone.
    /// </summary>
    public void SpendHealth(int health) => _health.Value = Math.Max(_health.Value - health, 0);

    /// <summary>
    /// The store holds one use at most. A negative RequiredAmountForUse would make Clamp throw,
    /// because the upper bound would lie below 0.
    /// </summary>
    public void SetSkillEnergy(int power) => _skillEnergy.Value = Math.Clamp(power, 0, _skillEnergySettings.RequiredAmountForUse);

    public float GetSkillEnergyProgress() => (float)EnergyNow / _skillEnergySettings.RequiredAmountForUse;

    public bool HaveEnoughSkillEnergy() => EnergyNow >= _skillEnergySettings.RequiredAmountForUse;

    /// Adds energy. The event reports the given amount, even if not all of it was needed.
    public void ReceiveSkillEnergy(int amount)
    {
        SetSkillEnergy(_skillEnergy.Value + amount);
        OnReceiveSkillEnergy?.Invoke(amount);
    }

    public void SpendSkillEnergy()
    {
        // The amount is not checked here, so ask HaveEnoughSkillEnergy first: with 40 of 100 the
        // store ends at 0, but the event reports 100. With the cheat the event still comes, with
        // 0.
        var cost = _skillEnergyCheatOptions.UnlimitedSkillEnergy ? 0 : _skillEnergySettings.RequiredAmountForUse;
        SetSkillEnergy(_skillEnergy.Value - cost);
        OnSpendSkillEnergy?.Invoke(cost);
    }

    public void SetThreat(float amount)
    {
        Threat = amount;
        OnThreatChanged?.Invoke();
    }

    public void ResetThreat() => SetThreat(0);

    public void SetAbsorbHealth(float amount)
    {
        // Changes below 0.1 are dropped, so that subscribers are not called for them. The
        // comparison uses the stored value, so small steps add up: from 50, 50.06 is ignored but a
        // following 50.12 is written.
        if (MathF.Abs(_absorbHealth.Value - MathF.Max(0, amount)) >= SmallestAbsorbChange)
            _absorbHealth.Value = amount;
    }

    public void SetSelectedMount(MountId? mountId)
    {
        SelectedMount = _isMountAllowed ? mountId : null;
        // Tested through the conversion to string, so an id that converts to null counts as no
        // choice.
        HasSelectedMount = (string?)SelectedMount is not null;
    }

    public void ArriveInAir()
    {
        Attributes.TryApply(InAir);
        // Must follow TryApply, because the InAir subscription writes the present time. Negative
        // infinity makes InAirDuration infinite, so any minimum time in the air counts as met.
        _inAirStartTime = double.NegativeInfinity;
    }

    /// Sets the flags that follow from several attributes.
    private void Derive()
    {
        IsSitting = Attributes.HasAny(SittingAttributes);
        // Assigned at each change of attributes, but the property notifies its subscribers only
        // when the value flips.
        _inBattle.Value = Attributes.HasAny(InBattleAttributes);
        ReadyToRunAcceleration = Attributes.Has(RunAccelerationReady) && !Attributes.Has(GroundAccelerationDisabled);

        var isMountAllowed = !Attributes.HasAny(BlockMount);
        // A block clears the choice for good: when it ends, the mount must be chosen again. The
        // field still holds the previous permission here, so it is updated only after the
        // comparison.
        if (isMountAllowed != _isMountAllowed)
            SetSelectedMount(null);
        _isMountAllowed = isMountAllowed;
    }

    private void SetInAir(bool inAir)
    {
        IsOnGround = !inAir;
        _inAirStartTime = inAir ? Clock.Now : 0;
    }
}
