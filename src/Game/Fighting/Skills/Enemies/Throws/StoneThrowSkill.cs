/*
 * Gives a unit a stone as a weapon and then throws a projectile that looks like it. SkillSequence
 * picks the target once and plays up to two animations, whose events do the work: the equip event
 * puts the stone in the hand, and the throw event calls Throw. Throw launches the projectile from
 * the place of the held stone and hides that stone. FinalizeSkill then destroys the held weapon.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class StoneThrowSkillModel : ActiveSkillModel
{
    /// <summary>
    /// When false, the equip event has to occur in the throwing animation; otherwise no stone is
    /// taken up.
    /// </summary>
    public bool PlayEquipAnimation { get; init; } = true;
    public AnimatorTriggerInfo EquipAnimation { get; init; } = new();

    /// The animation event at which it holds the stone.
    public string EquipEventName { get; init; } = AnimatorEventsConfig.PICKUP;

    /// The stone in its hands.
    public required SkinnedWeaponPreset SkinnedWeaponPreset { get; init; }
    public required AnimatorTriggerInfo ThrowStoneAnimation { get; init; }
    /// <summary>
    /// Must differ from EquipEventName: the listener tests that one first, so with equal names
    /// nothing would be thrown.
    /// </summary>
    public string ThrowStoneEventName { get; init; } = AnimatorEventsConfig.THROW;
    public HumanBone TargetBone { get; init; } = HumanBone.Chest;

    /// The damage to the unit that the stone hits.
    public DamageObject SentDamage { get; init; } = new();

    /// The damage to the units around.
    public DamageObject SplashDamage { get; init; } = new();

    /// Metres.
    public float SplashRadius { get; init; }

    /// The stone in the air.
    public required SkinnedPoolableElementPreset PoolableElementPreset { get; init; }

    /// Seconds.
    public float Lifetime { get; init; } = 3;

    /// Metres a second.
    public float ProjectileSpeed { get; init; } = 12;
    public float ProjectileRotationSpeed { get; init; } = 3;
    public bool DestroyOnHit { get; init; } = true;

    /// <summary>
    /// Counts the direct hit only; splash damage is left out.
    /// </summary>
    public override float AttackImpact => SentDamage.Data.Damage;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<StoneThrowSkill>(unit, this);
}

/// Takes a piece of the ground and throws it at the target; without a target, straight ahead.
public sealed class StoneThrowSkill(IUnit unit, StoneThrowSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<StoneThrowSkillModel>(unit, model, configs)
{
    /// <summary>
    /// Chosen at the start of a run and kept to its end. It may die or vanish in between, so Throw
    /// asks HasTarget again.
    /// </summary>
    private IUnit? _target;

    private bool HasTarget => _target is { IsExist: true, State.IsDead: false };

    protected override Routine SkillSequence()
    {
        _target = FirstTarget;
        TryInitTarget(_target);
        RegisterAnimatorEvents();
        TurnTo(_target);
        if (Data.PlayEquipAnimation)
            yield return Wait.For(StartTrigger(Data.EquipAnimation));
        // Turns a second time because the target may have moved during the equip animation.
        TurnTo(_target);
        yield return Wait.For(Unit.StartThreatAnimation(Data.ThrowStoneAnimation, null));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        // If the unit is gone, the skill ends here before its weapons or animator are touched.
        if (!Unit.IsExist)
            Interrupt();
        else if (eventName == Data.EquipEventName)
            Unit.Weapons?.EquipWeapon(Data.SkinnedWeaponPreset.GetWeaponPreset(Unit.Animator.CharacterSkinId));
        else if (eventName == Data.ThrowStoneEventName)
            Throw();
    }

    protected override void FinalizeSkill()
    {
        base.FinalizeSkill();
        if (Unit.IsExist)
            Unit.Weapons?.DropCurrentWeapon(destroy: true, Vector3.Zero, startTriggers: true);
    }

    private void Throw()
    {
        // With no weapon in hand, the body's transform supplies the place and scale of the
        // projectile.
        var stone = Unit.Weapons?.CurrentWeapon is { IsExist: true } held ? held.Transform : UnitBody.Transform;
        var target = HasTarget ? _target : null;
        // The stone starts along the unit's forward direction in both cases. With a target, the
        // movement also gets the bone to steer toward, at ProjectileRotationSpeed.
        var movement = target is null
            ? Shots.To(null, Data.ProjectileSpeed, Data.ProjectileRotationSpeed)
            : new AimProjectileMovement(
                new()
                {
                    Speed = Data.ProjectileSpeed,
                    TurnToTargetSpeed = Data.ProjectileRotationSpeed,
                    Target = target,
                },
                new TransformProjectileTarget(target.Animator.Bones.GetBone(Data.TargetBone))
            );
        Shots
            .Prepare(
                Data.PoolableElementPreset.GetPoolableElement(Unit.Animator.CharacterSkinId),
                ConstructDamage(Data.SentDamage),
                movement,
                Data.Lifetime,
                stone.Scale
            )
            ?.SetSplash(ConstructDamage(Data.SplashDamage), Data.SplashRadius)
            .StartMovement(stone.Position, UnitBody.Forward, Data.DestroyOnHit);
        // Hides the held stone, which stays equipped until FinalizeSkill. This has to follow the
        // launch, which reads the stone's scale. The check keeps the unit itself from being shrunk
        // when its body stood in for the stone.
        if (stone != UnitBody.Transform)
            stone.LocalScale = Vector3.Zero;
    }
}
