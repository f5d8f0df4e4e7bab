/*
 * Runs a shooting attack that is one animation long and driven by its events. OnUse fixes the
 * target, resets the shot counter and may make the unit evasive; SkillSequence then turns it,
 * slides it closer if needed and plays the animation. The listener equips, shoots, hits and
 * unequips as the events come. Projectile shots and direct hits take their damage from the same
 * list through NextShot, so their order in the animation decides which entry each one gets.
 * FinalizeSkill undoes the evasion and removes a weapon that is still out.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class EquipAndShootSkillModel : ActiveSkillModel
{
    public required SkinnedWeaponPreset WeaponForEquip { get; init; }

    /// Its one animation, and the shots in order.
    public required ComboModel ShootCombo { get; init; }
    public string EquipEvent { get; init; } = "equipWeapon";
    public string UnequipEvent { get; init; } = "unequipWeapon";

    /// Whether the unit first slides closer to targets beyond DistanceToSlide, and the seconds for it.
    public bool ShouldSlideToTarget { get; init; }
    public AnimatorTriggerInfo? SlideTriggerInfo { get; init; }
    public float DistanceToSlide { get; init; }
    public float SlideDuration { get; init; }

    /// Whether the unit cannot be hit meanwhile.
    public bool AddEvasion { get; init; }
    public float SpreadRadius { get; init; }
    public float SpreadDistance { get; init; }
    public PoolableElementId? ProjectileKeyId { get; init; }
    public float ProjectileSpeed { get; init; }
    public float ProjectileRotateSpeed { get; init; }

    public override float AttackImpact => ShootCombo.TotalDamage;

    public override SkillManner Manner => SkillManner.Ranged;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new EquipAndShootSkill(unit, this, container.Get<IConfigProviderService>());
}

/// Draws a weapon, fires all shots at the target and puts the weapon away.
public sealed class EquipAndShootSkill(IUnit unit, EquipAndShootSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<EquipAndShootSkillModel>(unit, model, configs)
{
    /// <summary>
    /// Set when this skill has equipped the weapon itself. It stays null if the unit already held
    /// the right one, so RemoveWeapon leaves that one in place.
    /// </summary>
    private WeaponController? _weapon;
    private IUnit? _selectedTarget;
    /// <summary>
    /// Index of the next unused entry in Shots; NextShot moves it on.
    /// </summary>
    private int _attackIndex;

    private IReadOnlyList<DamageObject> Shots => Data.ShootCombo.Attacks;

    protected override void OnUse(ButtonState buttonState)
    {
        _selectedTarget = FoundTargets.FirstOrDefault();
        _attackIndex = 0;
        TryInitTarget(_selectedTarget);
        RegisterAnimatorEvents();
        // FinalizeSkill removes the attribute under the same condition, so a skill without
        // AddEvasion does not take away evasion that came from elsewhere.
        if (Data.AddEvasion)
            Unit.State.Attributes.TryApply(UnitAttributesUtility.Evading);
        base.OnUse(buttonState);
    }

    protected override Routine SkillSequence()
    {
        if (_selectedTarget is { IsExist: true } target)
        {
            Unit.Movement.LookAtTarget(target.Body.Transform, ignoreState: true);
            if (Data.ShouldSlideToTarget && Unit.DistanceBetweenColliders(target) > Data.DistanceToSlide)
                yield return Wait.For(SlideTo(target));
        }
        yield return Wait.For(StartTrigger(Data.ShootCombo.SingleAnimation));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        // NextShot stands last in its condition because it uses up a shot; other events must not
        // reach it.
        if (eventName == Data.EquipEvent)
            EquipWeapon();
        else if (eventName == Data.UnequipEvent)
            RemoveWeapon();
        else if (eventName == AnimatorEventsConfig.SHOOT)
            Shoot();
        else if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT && NextShot() is { } blow)
            Hit(_selectedTarget, blow);
    }

    protected override void FinalizeSkill()
    {
        if (Data.AddEvasion)
            Unit.State.Attributes.TryRemove(UnitAttributesUtility.Evading);
        // Covers a use that ends before the unequip event. After that event _weapon is null and
        // the call does nothing.
        RemoveWeapon();
        base.FinalizeSkill();
    }

    private Routine SlideTo(IUnit target)
    {
        if (Data.SlideTriggerInfo is { } slide)
            yield return Wait.For(StartTrigger(slide));
        var from = Unit.Body.Position;
        // Time is added before the move, so the last full step reaches the end: 0.5 seconds at
        // 0.25 a frame gives shares of 0.5 and 1. A duration of zero skips the loop, and with it
        // the division.
        for (var elapsed = 0f; elapsed < Data.SlideDuration && target.IsExist; )
        {
            elapsed += Clock.Delta;
            // The place in front of the target where the bodies touch, worked out again every
            // frame because the target may move. Radii of 0.4 and 0.6 leave 1 metre between the
            // centres.
            var before = target.Body.Position - Unit.Body.Forward * (Unit.Body.Radius + target.Body.Radius);
            Unit.SetPosition(from, before, elapsed / Data.SlideDuration);
            yield return Wait.Frame;
        }
    }

    private void EquipWeapon()
    {
        var weapon = Data.WeaponForEquip.GetWeaponPreset(Unit.Animator.CharacterSkinId);
        if (Unit.Weapons.CurrentWeapon is { IsExist: true } held && held.Preset == weapon)
            return;
        Unit.Weapons.EquipWeapon(weapon);
        _weapon = Unit.Weapons.CurrentWeapon;
    }

    private void RemoveWeapon()
    {
        if (_weapon is { IsExist: true } && Unit.Weapons.CurrentWeapon == _weapon)
            Unit.Weapons.DropCurrentWeapon(destroy: true, Vector3.Zero, startTriggers: true);
        _weapon = null;
    }

    private void Shoot()
    {
        // Must come before NextShot, which raises _attackIndex; otherwise the first shot would aim
        // at the bone of the second.
        var bone = Target(_attackIndex);
        // A shot is used up even when there is no weapon to fire it. If this skill did not equip
        // one, the unit's current weapon fires.
        if (NextShot() is not { } shot || (_weapon ?? Unit.Weapons.CurrentWeapon) is not { IsExist: true } weapon)
            return;
        // The bone is looked up again at each call, and if it is gone by then the weapon aims
        // straight ahead.
        if (bone is not null)
            weapon.Aim(() => bone.IsAlive ? bone.Position : weapon.Transform.Position + weapon.Transform.Forward);
        var config = new ProjectileMovementConfig
        {
            Speed = Data.ProjectileSpeed,
            TurnToTargetSpeed = Data.ProjectileRotateSpeed,
            Target = _selectedTarget,
        };
        IProjectileMovement movement = bone is null
            ? new ForwardProjectileMovement(config, null, 0)
            : new AimProjectileMovement(config, new TransformProjectileTarget(bone));
        weapon.Shoot(Data.ProjectileKeyId, shot, movement, Data.SpreadRadius, Data.SpreadDistance);
        weapon.StopAim();
    }

    /// <summary>
    /// Shoot asks for the bone before it knows whether a shot is left, so an index past the end
    /// must give the body here instead of failing.
    /// </summary>
    private Transform? Target(int shot) =>
        _selectedTarget is not { IsExist: true } target ? null
        : shot < Shots.Count ? target.Animator.Bones.GetBone(Shots[shot].Effects.TargetBone)
        : target.Body.Transform;

    /// The next shot of the combo. The last one is marked as the end of the combo. Null when all are used.
    private DamageObject? NextShot()
    {
        if (_attackIndex >= Shots.Count)
            return null;
        var shot = ConstructDamage(Shots[_attackIndex++]);
        // The index has already moved on: with three shots, the third leaves it at 3, equal to the
        // count.
        if (_attackIndex == Shots.Count)
            shot.AddAttribute(DamageAttributesUtility.ComboFinished);
        return shot;
    }
}
