/*
 * Shoots a projectile from a bone of the unit toward an aim point that trails behind the target's
 * chest. SkillSequence runs for the length of the animation and moves _aim frame by frame, while
 * AnimatorEventsListener fires at whatever _aim holds when the throw event comes. The two share
 * _aim and _hasShot, which are set anew at the start of each run.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class GolemFingersShotSkillModel : ActiveSkillModel
{
    /// The unit keeps aiming during this animation.
    public required AnimatorTriggerInfo ShootAnimation { get; init; }
    public HumanBone SpawnBone { get; init; } = HumanBone.RightHand;

    /// How fast the aim comes up to the target's chest, in metres a second for each metre that is left.
    public float AimSpeed { get; init; } = 4;
    public required PoolableElementId ProjectileName { get; init; }

    /// Seconds.
    public float Lifetime { get; init; } = 3;
    public Vector3 ProjectileScale { get; init; } = Vector3.One;

    /// Metres a second.
    public float ProjectileSpeed { get; init; } = 16;
    public float ProjectileRotationSpeed { get; init; }
    public DamageObject FingersDamage { get; init; } = new();

    public override float AttackImpact => FingersDamage.Data.Damage;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<GolemFingersShotFromTokenSkill>(unit, this);
}

/// Follows the target with its aim and shoots where it points. The aim lags, so a target that runs across is missed.
public sealed class GolemFingersShotFromTokenSkill(
    IUnit unit,
    GolemFingersShotSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider
) : TargetFromTokenSkill<GolemFingersShotSkillModel>(unit, model, configs, playerProvider)
{
    private Vector3 _aim;
    private bool _hasShot;

    public override bool IsAvailable(string family, ButtonState buttonState) => HasTarget && base.IsAvailable(family, buttonState);

    protected override Routine SkillSequence()
    {
        // Starts right on the chest, so the lag only builds up as the target moves. Needs a
        // target, which IsAvailable has checked.
        _aim = ChestOf(Target!);
        _hasShot = false;
        RegisterAnimatorEvents();
        var seconds = Unit.Animator.SetTrigger(Data.ShootAnimation);
        // An animation length of 0 skips the loop, so the division by it below is never reached.
        for (var time = 0f; time < seconds; time += Clock.Delta)
        {
            // Closes a share of the gap per frame: at speed 4 and a frame of 0.02 seconds 8
            // percent, or 0.16 of 2 metres. The clamp keeps a long frame from overshooting. If the
            // target is gone, the aim stays where it was last.
            if (Target is { } target)
                _aim = Vector3.Lerp(_aim, ChestOf(target), (Data.AimSpeed * Clock.Delta).Clamped01);
            // After the shot the body no longer turns and the threat no longer rises, though _aim
            // still follows the target.
            if (!_hasShot)
            {
                Unit.Movement.LookAtTarget(_aim, ignoreState: true);
                Unit.SetAttackThreatProgress(time / seconds);
            }
            yield return Wait.Frame;
        }
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName != AnimatorEventsConfig.THROW)
            return;
        _hasShot = true;
        var from = Unit.Animator.Bones.GetBone(Data.SpawnBone).Position;
        // The movement gets no target, so the direction given at the start is what points the
        // projectile at the aim.
        var movement = new ForwardProjectileMovement(
            new() { Speed = Data.ProjectileSpeed, TurnToTargetSpeed = Data.ProjectileRotationSpeed },
            null,
            0
        );
        Shots
            .Prepare(Data.ProjectileName, ConstructDamage(Data.FingersDamage), movement, Data.Lifetime, Data.ProjectileScale)
            ?.StartMovement(from, (_aim - from).Normalized, stopOnHit: true);
    }

    private static Vector3 ChestOf(IUnit unit) => unit.Animator.Bones.GetBone(HumanBone.Chest).Position;
}
