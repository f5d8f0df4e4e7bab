/*
 * Lets a unit shoot missiles steeply upward from the weapon in its hand, so that they come down at
 * random places around its target. SkillSequence registers for animation events, turns the unit
 * and plays the shooting animation. The shots happen in AnimatorEventsListener, which passes
 * weapon and target to Launch. Launch gets an impact point from FindPoint and wraps it in one goal
 * object that the missile's movement, its exploder and the landing marker share, so that the three
 * agree on the place.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public sealed class FlameStrikeSkillModel : ActiveSkillModel
{
    /// Each "shoot" event in it fires one missile.
    public required AnimatorTriggerInfo ShootAnimation { get; init; }
    public required PoolableElementId ProjectileKeyId { get; init; }

    /// How long a missile flies where the weapon points.
    public float MoveToTargetDelay { get; init; }
    public DamageObject MissileDamage { get; init; } = new();

    /// The circle around the target in which the impact points lie has a radius between these two.
    public Vector2 AttackRadius { get; init; }
    public required ProjectileMovementConfig ProjectileMovementConfig { get; init; }
    public float SpreadRadius { get; init; }
    public float SpreadDistance { get; init; } = 8;
    public float DistanceToExplode { get; init; } = 0.25f;
    public float ProjectileActivateDelay { get; init; } = 0.5f;
    public float SplashRadius { get; init; } = 1.2f;
    public SoundKey? ExplodeSound { get; init; }

    /// Degrees above the horizon that the weapon is held.
    public float Elevation { get; init; } = 50;
    public PoolableElementId IndicatorId { get; init; } = new("LandIndicator");

    public override float AttackImpact => MissileDamage.Data.Damage;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<FlameStrikeFromTokenSkill>(unit, this);
}

/// Fires into the air. The missiles come down around the target, and markers show where.
public sealed class FlameStrikeFromTokenSkill(
    IUnit unit,
    FlameStrikeSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider
) : TargetFromTokenSkill<FlameStrikeSkillModel>(unit, model, configs, playerProvider)
{
    private const float WidestTurn = 180;

    public override bool IsAvailable(string family, ButtonState buttonState) => HasTarget && base.IsAvailable(family, buttonState);

    /// <summary>
    /// The missiles leave from the weapon, so the skill is not ready while the hand is empty.
    /// </summary>
    public override bool IsReady => base.IsReady && Unit.Weapons?.CurrentWeapon is not null;

    protected override Routine SkillSequence()
    {
        // Must come before the animation starts, or an early shoot event could pass unheard.
        RegisterAnimatorEvents();
        TurnTo(Target);
        yield return Wait.For(Unit.StartThreatAnimation(Data.ShootAnimation, null));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        // Target and weapon are looked up again at each event, since either may vanish during the
        // animation. That shot is then left out and the animation goes on.
        if (eventName == AnimatorEventsConfig.SHOOT && Target is { } target && Unit.Weapons?.CurrentWeapon is { IsExist: true } weapon)
            Launch(weapon, target);
    }

    private void Launch(WeaponController weapon, IUnit target)
    {
        var point = FindPoint(target);
        var goal = new DelayedPositionProjectileTarget(point, true, Clock.Now + Data.MoveToTargetDelay);
        var ahead = (point - UnitBody.Position).Flat.Normalized;
        // The flat direction has length 1, so the tangent of the angle is the height to add: at 50
        // degrees, about 1.19 up for 1 ahead. Elevation must stay below 90, where the tangent has
        // no value.
        weapon.Transform.LookAt(weapon.Transform.Position + ahead + Vector3.Up * MathF.Tan(float.Radians(Data.Elevation)));
        var missile = weapon.Shoot(
            Data.ProjectileKeyId,
            ConstructDamage(Data.MissileDamage),
            new ForwardProjectileMovement(Data.ProjectileMovementConfig, goal, WidestTurn),
            Data.SpreadRadius,
            Data.SpreadDistance
        );
        Unit.State.SetThreat(1);
        if (missile is null)
            return;
        missile.Add(
            new ExplodeNearTargetComponent
            {
                Projectile = missile,
                Target = goal,
                ActivateDelay = Data.ProjectileActivateDelay,
                DistanceToExplode = Data.DistanceToExplode,
                SplashRadiusExplode = Data.SplashRadius,
                ExplodeSound = Data.ExplodeSound,
            }
        );
        PoolsManager.Instance?.RetrieveElement<LandingIndicator>(Data.IndicatorId)?.Init(missile, goal);
    }

    /// The impact point of a missile: anywhere around the target.
    private Vector3 FindPoint(IUnit target)
    {
        var dice = RandomServiceProvider.GetDefault();
        // A random point inside the unit circle is scaled by a random radius, so AttackRadius.X is
        // not a least distance: a point 0.5 from the centre and a radius of 2 give an impact 1
        // metre from the target.
        var aside = dice.InsideUnitCircle.OnGround * dice.Range(Data.AttackRadius.X, Data.AttackRadius.Y);
        return Ground.Below(target.Body.Position + aside) + Vector3.Up * 0.1f;
    }
}
