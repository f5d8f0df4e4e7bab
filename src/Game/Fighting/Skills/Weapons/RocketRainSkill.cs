namespace Korrin.Units.CoreUnit.Skills;

public sealed class RocketRainSkillModel : ActiveSkillModel
{
    public EffectId? ProjectileExplosionEffectId { get; init; }

    /// Seconds.
    public float ProjectileLifetime { get; init; }
    public PoolableElementId ProjectileKeyId { get; init; } = new();
    public Vector3 ProjectileScale { get; init; } = Vector3.One;

    /// Metres a second.
    public float ProjectileSpeed { get; init; }
    public float ProjectileRotationSpeed { get; init; }

    /// Degrees from straight ahead when there is no target.
    public Vector3 ProjectileExtraRotationWithNoTarget { get; init; }
    public bool HasSplash { get; init; } = true;

    /// Metres.
    public float SplashRadius { get; init; }

    /// Metres around the target within which the rockets land.
    public float RocketSpreadRadius { get; init; }
    public string RightRocketShootAnimationEvent { get; init; } = "";
    public string LeftRocketShootAnimationEvent { get; init; } = "";
    public string BothRocketsShootAnimationEvent { get; init; } = "";

    /// Has a single animation. The first attack is for a rocket that starts alone, the second for one of a pair.
    public required ComboModel Combo { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<RocketRainSkill>(unit, this);
}

/// Fires many rockets from both hands at the area around the target.
public sealed class RocketRainSkill(IUnit unit, RocketRainSkillModel model, IConfigProviderService configs)
    : StrikeSkill<RocketRainSkillModel>(unit, model, configs)
{
    public override bool IsAvailable(string family, ButtonState buttonState) => base.IsAvailable(family, buttonState) && HasTargetOrPeace();

    protected override Routine SkillSequence() => StartTrigger(Data.Combo.SingleAnimation);

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == Data.RightRocketShootAnimationEvent)
            Shoot(HumanBone.RightHand, Data.Combo.Attacks[0]);
        else if (eventName == Data.LeftRocketShootAnimationEvent)
            Shoot(HumanBone.LeftHand, Data.Combo.Attacks[0]);
        else if (eventName == Data.BothRocketsShootAnimationEvent)
            Strike();
    }

    protected override void Strike()
    {
        var shot = Data.Combo.Attacks[^1];
        Shoot(HumanBone.RightHand, shot);
        Shoot(HumanBone.LeftHand, shot);
    }

    private void Shoot(HumanBone hand, DamageObject shot)
    {
        var bone = Unit.Animator.Bones.GetBone(hand);
        var damage = ConstructDamage(shot);
        if (Shots.Prepare(Data.ProjectileKeyId, damage, GetMovement(), Data.ProjectileLifetime, Data.ProjectileScale) is not { } rocket)
            return;
        if (HasTarget && Data.HasSplash)
        {
            // Most rockets land beside the target, so the damage needs a radius.
            var radius = Data.SplashRadius + StatsStorage.GetStat(StatsUtility.ROCKET_SHOOT_SPLASH_RADIUS);
            rocket.SetSplash(new(damage), radius).SetEnvironmentHitBehavior(new(damage), radius, Data.ProjectileExplosionEffectId, null);
        }
        rocket.SetExplosionEffect(Data.ProjectileExplosionEffectId);
        var direction = HasTarget
            ? bone.Forward
            : Quaternion.Look(UnitBody.Forward) * Quaternion.Angles(Data.ProjectileExtraRotationWithNoTarget) * Vector3.Forward;
        rocket.StartMovement(bone.Position, direction, stopOnHit: true);
    }

    /// The movement of one rocket. Each flies to its own random point near the target.
    private IProjectileMovement GetMovement()
    {
        if (!HasTarget)
            return Shots.To(null, Data.ProjectileSpeed, Data.ProjectileRotationSpeed);
        var spread = RandomServiceProvider.GetDefault().InsideUnitCircle * Data.RocketSpreadRadius;
        return new AimProjectileMovement(
            new()
            {
                Speed = Data.ProjectileSpeed,
                TurnToTargetSpeed = Data.ProjectileRotationSpeed,
                Target = Target,
            },
            new PositionProjectileTarget(Target!.Body.Position + spread.ToVector3(), isEnabled: true)
        );
    }
}
