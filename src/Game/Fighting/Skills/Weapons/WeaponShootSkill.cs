/*
 * Carries out a gun attack in stages: aiming, volleys of shots and, if the target is too near, a
 * blow with the weapon. SkillSequence runs the stages, and each leaves in _stage which one
 * follows. Aim and Shoot settle in _isMustHit whether the shots may hit, and Fire, called by the
 * animation's event, reads it for each shot. The gun and its place in the hand are remembered in
 * OnUse, because aiming and firing move it, and PutGunBack restores them whichever way the skill
 * ends.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class WeaponShootSkillModel : ActiveSkillModel
{
    /// The animation of taking aim.
    public string AimAnimationTriggerKey { get; init; } = "";
    public int AimAnimationTriggerId { get; init; }
    public SoundKey? AimSound { get; init; }

    /// Seconds. The player can see the aiming during this time.
    public float AimDuration { get; init; }

    /// Seconds that the shot is delayed when the target evades.
    public float ShootDelay { get; init; } = 0.5f;

    /// The radius in metres within which shots may miss, at SpreadDistance.
    public float SpreadRadius { get; init; }
    public float SpreadDistance { get; init; }
    public PoolableElementId? ProjectileKeyId { get; init; }
    public float ProjectileSpeed { get; init; }
    public float ProjectileRotateSpeed { get; init; }
    public int ShootLoops { get; init; } = 1;

    /// Seconds between two volleys.
    public float ShootLoopDelay { get; init; }

    /// The damage of each shot. Its trigger is the shooting animation.
    public DamageObject BulletDamage { get; init; } = new();

    /// The blows against units that come too near. One is chosen at random.
    public IReadOnlyList<DamageObject> CounterAttacks { get; init; } = [];
    public float DistanceForCounterAttack { get; init; } = 1.3f;
    public float CounterAttackExitDelay { get; init; }

    /// The layers that stop shots.
    public Layers ObstaclesLayer { get; init; } = Layers.Of("stage", "Environment", "Car");

    /// <summary>
    /// Leaves the counterattacks out: a bullet damage of 10 with 3 loops gives 30.
    /// </summary>
    public override float AttackImpact => BulletDamage.Data.Damage * ShootLoops;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new WeaponShootSkill(
            unit,
            this,
            container.Get<IConfigProviderService>(),
            container.Get<IPlayerProvider>(),
            container.Get<ICombatMessagesReceiver>()
        );
}

/// <summary>
/// SkillSequence tests the stages in ascending order, so a stage can only hand over to a later one.
/// </summary>
public enum WeaponShootStage
{
    Aim = 0,
    Shoot = 1,
    Reload = 2,
    CounterAttack = 3,
}

/// Aims visibly for a while, then shoots. The shot misses a target that evades or stands behind a wall. Units that come near are hit with
/// the weapon.
public sealed class WeaponShootSkill(
    IUnit unit,
    WeaponShootSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider,
    ICombatMessagesReceiver combatMessagesReceiver
) : TargetFromTokenSkill<WeaponShootSkillModel>(unit, model, configs, playerProvider)
{
    private const HumanBone AimBone = HumanBone.Chest;

    /// An evasion before this share of the aiming time does not count: the unit keeps aiming.
    private const float ShareOfAimToDodge = 0.3f;
    private const float WidestTurnOfBullet = 60;

    /// The vertical share of the direction from which the arm is adjusted to the aim; the arm's length in metres; and the seconds of the
    /// adjustment.
    private const float SteepAim = 0.25f;
    private const float ArmLength = 0.55f;
    private const float ArmSeconds = 0.15f;

    private static readonly UnitAttribute[] AttributesToRemoveOnFinal = [ForceMoving, ReloadWeapon, Waiting];
    /// <summary>
    /// Counts as evading only for targets that do not float; see IsEvading.
    /// </summary>
    private static readonly UnitAttribute[] EvadeAttributes = [Evading, Invulnerable, Laying, InAir];

    private WeaponShootStage _stage;
    private GunWeapon? _weapon;
    /// <summary>
    /// The gun's local place when the skill began. Fire turns the gun itself, so without this it
    /// would stay crooked in the hand.
    /// </summary>
    private Place _weaponInHand;
    private DamageObject? _selectedCounterAttack;
    /// <summary>
    /// Whether shots may hit. Once an evasion or a wall has cleared it, it stays false until the
    /// next Aim.
    /// </summary>
    private bool _isMustHit;
    /// <summary>
    /// Keeps PutGunBack from touching the arm's IK when PointArm has not raised it.
    /// </summary>
    private bool _isArmRaised;

    private bool HasWeapon => Unit.Weapons?.CurrentWeapon is GunWeapon { IsExist: true };
    /// <summary>
    /// Asks about the gun remembered in OnUse, which may be destroyed during the skill, while
    /// HasWeapon asks about the one now in the hands.
    /// </summary>
    private bool HasGun => _weapon is { IsExist: true };

    public override bool IsAvailable(string family, ButtonState buttonState) => HasWeapon && base.IsAvailable(family, buttonState);

    public override void BrainTargetChanged() => Interrupt();

    protected override void OnUse(ButtonState buttonState)
    {
        _weapon = Unit.Weapons?.CurrentWeapon as GunWeapon;
        if (!HasGun)
        {
            Interrupt();
            return;
        }
        _weaponInHand = _weapon!.Transform.LocalPlace;
        var blows = Data.CounterAttacks;
        // Must be chosen before the sequence runs, because IsTargetClose is false without a
        // counterattack.
        _selectedCounterAttack = blows.Count > 0 ? blows[RandomServiceProvider.GetDefault().Range(0, blows.Count)] : null;
        Unit.State.Attributes.TryApply(ForceMoving);
        RegisterAnimatorEvents();
        base.OnUse(buttonState);
    }

    protected override Routine SkillSequence()
    {
        // These are separate checks, not alternatives, because each step may change the stage:
        // aiming can lead to shooting or straight to the counterattack, and shooting can lead to
        // the counterattack.
        _stage = IsTargetClose() ? WeaponShootStage.CounterAttack : WeaponShootStage.Aim;
        if (_stage == WeaponShootStage.Aim)
            yield return Wait.For(Aim());
        if (_stage == WeaponShootStage.Shoot)
            yield return Wait.For(Shoot());
        if (_stage == WeaponShootStage.CounterAttack)
            yield return Wait.For(StrikeBack());
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        // The animation sets the number of shots: each such event fires once, so a volley may hold
        // several.
        if (eventName == AnimatorEventsConfig.SHOOT)
            Fire();
        else if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT && _selectedCounterAttack is { } blow)
        {
            var damage = ConstructDamage(blow);
            damage.AddAttribute(DamageAttributesUtility.ComboFinished);
            Unit.CombatManager.TrySendDamage(damage);
        }
    }

    protected override void FinalizeSkill()
    {
        Unit.State.Attributes.TryRemove(AttributesToRemoveOnFinal);
        _isMustHit = false;
        PutGunBack();
        base.FinalizeSkill();
    }

    private Routine Aim()
    {
        _isMustHit = true;
        GlobalAudioPlayer.PlaySFX(Data.AimSound);
        if (Data.AimAnimationTriggerKey != "")
            Unit.Animator.SetTrigger(Data.AimAnimationTriggerKey, Data.AimAnimationTriggerId);
        // Set before the loop, so every way out of it leads to shooting, except the one for a
        // target that has come close.
        _stage = WeaponShootStage.Shoot;
        // With an AimDuration of 0 the body is skipped, so the divisions by it are not reached and
        // the shot follows at once.
        for (var elapsed = 0f; elapsed < Data.AimDuration && HasGun && Target is { } target; elapsed += Clock.Delta)
        {
            _weapon!.Aim(GetTargetPosition);
            PointArm();
            Unit.Movement.LookAtTarget(target.Body.Position, ignoreState: true);
            Unit.SetAttackThreatProgress(elapsed / Data.AimDuration);
            if (IsTargetClose())
            {
                PutGunBack();
                _stage = WeaponShootStage.CounterAttack;
                yield break;
            }
            var isBlocked = HasObstaclesBetween(target);
            // A wall counts from the first frame, an evasion only later: with an AimDuration of 2
            // seconds, from 0.6 seconds on. Behind a wall the unit shoots without delay, and after
            // an evasion it waits for ShootDelay first.
            if (isBlocked || elapsed / Data.AimDuration >= ShareOfAimToDodge && IsEvading(target))
            {
                _isMustHit = false;
                Unit.State.ResetThreat();
                if (!isBlocked)
                    yield return Wait.Seconds(Data.ShootDelay);
                break;
            }
            yield return Wait.Frame;
        }
        if (HasGun)
            _weapon!.StopAim();
    }

    private Routine Shoot()
    {
        Unit.Movement.StopMove();
        for (var shots = 0; shots < Data.ShootLoops; shots++)
        {
            // Checked anew before each volley, but never set back to true: if the target evades
            // before the second of three volleys, the second and third both miss. A lost target
            // counts as evading, which covers an aiming cut short by its loss.
            _isMustHit = _isMustHit && !IsEvading(Target);
            yield return Wait.For(StartTrigger(Data.BulletDamage.AttackTrigger));
            // This pause also follows the last volley, so it delays the check for a counterattack.
            yield return Wait.Seconds(Data.ShootLoopDelay);
        }
        PutGunBack();
        if (IsTargetClose())
            _stage = WeaponShootStage.CounterAttack;
    }

    private Routine StrikeBack()
    {
        if (Target is { } target)
            Unit.Movement.LookAtTarget(target.Body.Position, ignoreState: true);
        // The blow cannot be null here, because the stage is reached only after IsTargetClose has
        // found one. Its damage is sent by the animation's hit event.
        yield return Wait.For(Unit.StartThreatAnimation(_selectedCounterAttack!.AttackTrigger, null));
        Unit.State.Attributes.TryApply(Waiting);
        yield return Wait.Seconds(Data.CounterAttackExitDelay);
    }

    private void Fire()
    {
        if (!HasGun)
            return;
        // Only a shot that may hit turns the gun to the target. Otherwise it keeps the direction
        // of the animation, and the bullet gets an empty target to steer by.
        if (_isMustHit)
            _weapon!.Transform.LookAt(GetTargetPosition());
        var aim =
            _isMustHit && Target is { } target
                ? new TransformProjectileTarget(target.Animator.Bones.GetBone(AimBone))
                : new TransformProjectileTarget();
        var movement = new ForwardProjectileMovement(
            new() { Speed = Data.ProjectileSpeed, TurnToTargetSpeed = Data.ProjectileRotateSpeed },
            aim,
            WidestTurnOfBullet
        );
        _weapon!
            .Shoot(Data.ProjectileKeyId, ConstructDamage(Data.BulletDamage), movement, Data.SpreadRadius, Data.SpreadDistance)
            ?.SetHitConditions(_isMustHit, hitEnemy: Unit.Team != UnitTeam.Enemy);
        // The message comes with each shot fired as a miss, without waiting to see where the
        // bullet goes.
        if (!_isMustHit)
            combatMessagesReceiver.BuildMessage(Unit, CombatMessageType.Miss, 0, Unit);
    }

    /// <summary>
    /// Without a target this is a point just ahead of the body, so callers need no check of their
    /// own.
    /// </summary>
    private Vector3 GetTargetPosition() =>
        Target is { } target ? target.Animator.Bones.GetBone(AimBone).Position : Unit.Body.ColliderCenter + Unit.Body.Forward;

    private bool IsTargetClose() =>
        _selectedCounterAttack is { AttackTrigger.ParameterName: not "" }
        && Target is { } target
        && Unit.DistanceBetweenColliders(target) <= Data.DistanceForCounterAttack;

    /// <summary>
    /// A missing target counts as evading. For one that floats only Evading matters, since being in
    /// the air is its normal state and would otherwise make every shot miss.
    /// </summary>
    private static bool IsEvading(IUnit? target) =>
        target is not { IsExist: true }
        || (target.State.FloatInAir ? target.HasAttribute(Evading) : target.HasAnyAttribute(EvadeAttributes));

    private bool HasObstaclesBetween(IUnit target)
    {
        var from = Unit.Body.ColliderCenter;
        var way = target.Body.ColliderCenter - Unit.Body.ColliderCenter;
        // The ray stops at the target's surface: centres 5 metres apart and a radius of 0.4 give
        // 4.6 metres. The lower bound of 0 covers bodies that overlap.
        return Physics.Cast(new(from, way.Normalized), MathF.Max(0, way.Length() - target.Body.Radius), Data.ObstaclesLayer, out _);
    }

    /// Points the arm at the target, because the animations aim horizontally.
    private void PointArm()
    {
        var shoulder = Unit.Animator.Bones.GetBone(HumanBone.RightUpperArm).Position;
        var way = (GetTargetPosition() - shoulder).Normalized;
        // The direction has length 1, so its Y is the sine of the slope and 0.25 is about 14
        // degrees. A chest 1 metre above the shoulder and 5 metres away gives 0.2 and leaves the
        // arm alone, while 2 metres gives 0.37 and raises it.
        if (MathF.Abs(way.Y) < SteepAim || Unit.Animator.Visuals.GetOrCreateIk() is not { } ik)
            return;
        ik.Enable = _isArmRaised = true;
        ik.GetPosition(Limb.RightHand).SetPosition(shoulder + way * ArmLength);
        // Aim calls this each frame, so the fade is started only from zero weight and not begun
        // again while it runs.
        if (ik.GetPosition(Limb.RightHand).Weight == 0)
            ik.GetPosition(Limb.RightHand).SetWeight(1, ArmSeconds);
    }

    /// <summary>
    /// May be called repeatedly, as Aim, Shoot and FinalizeSkill can all do so in one use. The arm
    /// is lowered even when the gun no longer exists.
    /// </summary>
    private void PutGunBack()
    {
        if (_isArmRaised)
            Unit.Animator.Visuals.GetOrCreateIk()?.GetPosition(Limb.RightHand).SetWeight(0, ArmSeconds);
        _isArmRaised = false;
        if (!HasGun)
            return;
        _weapon!.StopAim();
        _weapon.Transform.LocalPlace = _weaponInHand;
    }
}
