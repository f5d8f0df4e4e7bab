using static Korrin.Units.CoreUnit.StatsUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class WebShotSkillModel : WebSkillModel
{
    /// The share of the animation after which the hero is free again.
    public float ShootAnimationDurationScale { get; init; } = 0.8f;

    /// The button state that fires all charges at once, for players who have learnt it.
    public ButtonState ShootAllChargesButton { get; init; } = ButtonState.Hold;
    public AnimatorTriggerInfo ShootAnimation { get; init; } = new();
    public AnimatorTriggerInfo TakeAllAnimation { get; init; } = new();
    public string TakeAllShootEvent { get; init; } = "";

    /// Enemies with one of these attributes are left out when all charges are fired.
    public IReadOnlyList<UnitAttribute> ShootAllProjectileExcludeAttributes { get; init; } = [];

    /// Finds the target when no enemy is nearby.
    public required UnitFindConfig FarTargets { get; init; }
    public IReadOnlyList<SingleWebShootData> ShootsWeb { get; init; } = [];

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WebShotSkill>(unit, this);
}

/// Shoots balls of thread that wrap enemies up: one at a press, or all at once.
public sealed class WebShotSkill : AbstractActiveSkill<WebShotSkillModel>
{
    private const float WidestTurn = 60;
    private const float WeaponReach = 10;
    private static readonly Vector2 Anywhere = new(float.MinValue, float.MaxValue);

    private bool _hasRequestedShot;
    private bool _isShootAllChargesModeActivated;
    private bool _wasButtonPress;
    private int _shootAllChargesIndex;
    private IReadOnlyList<IUnit> _shootAllChargesTargets = [];

    public WebShotSkill(IUnit unit, WebShotSkillModel data, IConfigProviderService configProviderService)
        : base(unit, data, configProviderService) =>
        StatsStorage.StatsChanged += changed =>
        {
            if (changed.Contains(GADGET_WEB_SHOT_MAX_CHARGES) && GetCurrentCharges() < MaxCharges)
                SetFullCharges();
        };

    public override int MaxCharges => base.MaxCharges + (int)StatsStorage.GetStat(GADGET_WEB_SHOT_MAX_CHARGES);
    public override float ChargeCooldown => base.ChargeCooldown + StatsStorage.GetStat(GADGET_WEB_SHOT_CHARGE_COOLDOWN);

    private bool CanShootAll => StatsStorage.GetStat(GADGET_WEB_SHOT_SHOOT_ALL_CHARGES_AVAILABLE) > 0;

    /// The next target: unwrapped enemies first, distant ones last.
    private IUnit? SelectedTarget =>
        FoundTargets.FirstOrDefault(IsFree)
        ?? FoundTargets.FirstOrDefault()
        ?? WebTargetFinder.FindTargetInRange(Unit, Data.FarTargets.FindAll(Unit), Data.FarTargets.ForwardRange, stageRange: Anywhere);

    public override bool IsAvailable(string family, ButtonState buttonState) =>
        (buttonState != Data.ShootAllChargesButton || CanShootAll) && base.IsAvailable(family, buttonState);

    /// A press during a shot requests another shot.
    public override bool TryContinue(ButtonState buttonState)
    {
        if (!HasCharges)
            return false;
        if (!_wasButtonPress || !CanTriggerUse(buttonState))
        {
            _wasButtonPress |= buttonState == ButtonState.Press;
            return false;
        }
        _isShootAllChargesModeActivated |= buttonState == Data.ShootAllChargesButton && CanShootAll;
        _wasButtonPress = false;
        return _hasRequestedShot = true;
    }

    protected override void OnBeforeUse(ButtonState buttonState) =>
        _isShootAllChargesModeActivated = buttonState == Data.ShootAllChargesButton;

    /// Takes the charge of a single shot. When all charges are fired at once, each shot takes its own.
    protected override void TakeCharge()
    {
        if (!_isShootAllChargesModeActivated)
            base.TakeCharge();
    }

    protected override void OnUse(ButtonState buttonState)
    {
        TryInitTarget(SelectedTarget);
        (SkillTarget as UnitSkillTarget)?.SetBlockCameraRotation(true); // otherwise the camera would turn with every shot
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        do
        {
            if (_hasRequestedShot)
                TakeCharge();
            _hasRequestedShot = false;
            if (UnitBody.Velocity is { X: 0, Z: 0 })
                TurnTo(SelectedTarget);
            if (_isShootAllChargesModeActivated)
            {
                StopCharging();
                _shootAllChargesTargets = FoundTargets.Any(IsFree) ? [.. FoundTargets.Where(IsFree)] : FoundTargets;
                yield return Wait.For(StartTrigger(Data.TakeAllAnimation));
            }
            else
                yield return Wait.Seconds(Unit.Animator.SetTrigger(Data.ShootAnimation) * Data.ShootAnimationDurationScale);
        } while (_hasRequestedShot);
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (_isShootAllChargesModeActivated && eventName == Data.TakeAllShootEvent)
        {
            if (_shootAllChargesTargets.Count == 0 || !HasCharges)
                return;
            SubtractCharge();
            Shoot(Data.ShootsWeb[0], _shootAllChargesTargets[_shootAllChargesIndex++ % _shootAllChargesTargets.Count]);
            return;
        }
        foreach (var shot in Data.ShootsWeb)
        {
            if (shot.EventName != eventName)
                continue;
            Shoot(shot, SelectedTarget);
            GlobalAudioPlayer.PlaySFX(shot.SpawnSound);
        }
    }

    protected override void FinalizeSkill()
    {
        base.FinalizeSkill();
        if (_isShootAllChargesModeActivated)
            StartCharging();
        _hasRequestedShot = false;
        _isShootAllChargesModeActivated = false;
        _wasButtonPress = false;
        _shootAllChargesIndex = 0;
        _shootAllChargesTargets = [];
        UnregisterAnimatorEvents();
    }

    private static bool IsFree(IUnit unit) => !unit.HasAttribute(UnitAttributesUtility.Stunned);

    private void Shoot(SingleWebShootData shot, IUnit? target)
    {
        var damage = ConstructDamage(shot.Damage);
        if (damage.Reactions.Reactions.OfType<WebDisableReactionData>().FirstOrDefault() is { } cocoon)
            cocoon.DisableDuration += StatsStorage.GetStat(GADGET_WEB_SHOT_STUN_DURATION);

        var chest = target is { IsExist: true } ? target.Animator.Bones.GetBone(HumanBone.Chest) : null;
        var config = new ProjectileMovementConfig
        {
            Speed = shot.ProjectileSpeed,
            TurnToTargetSpeed = shot.ProjectileRotationSpeed,
            Target = target,
            Transform = chest,
        };
        IProjectileMovement movement = chest is null
            ? new ForwardProjectileMovement(config, null, WidestTurn)
            : new AimProjectileMovement(config, new TransformProjectileTarget(chest));
        if (shot.SpawnAnchor.UseWeapon && Unit.Weapons.CurrentWeapon is { } weapon)
        {
            weapon.Shoot(shot.ProjectileKeyId, damage, movement, 0, WeaponReach);
            return;
        }
        if (WeaponController.SpawnProjectile(shot.ProjectileKeyId, damage, movement) is not { } projectile)
        {
            Log.Error($"Projectile with key {shot.ProjectileKeyId} not found!", this);
            return;
        }
        if (_isShootAllChargesModeActivated)
            projectile.SetExcludeAttributes(Data.ShootAllProjectileExcludeAttributes);
        projectile.StartMovement(Unit.Animator.Bones.GetBone(shot.SpawnAnchor.Bone).Position, UnitBody.Forward, stopOnHit: true);
    }
}
