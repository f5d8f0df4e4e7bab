namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public sealed class MotorbikeCloseSkillModel : ActiveSkillModel
{
    public required SceneObject BikePrefab { get; init; }
    public AnimatorTriggerInfo UnitPoseAnimation { get; init; } = new();

    /// The damage to other units in the way.
    public DamageObject KickDamage { get; init; } = new();
    public DamageObject TargetDamage { get; init; } = new();

    /// Seconds for the whole way. The target is in the middle of it.
    public float Duration { get; init; } = 1.1f;
    public float Distance { get; init; } = 18;

    /// The share of the way over the share of the time: up to the target, and from there on.
    public Curve MoveToTargetAcceleration { get; init; } = Curve.Line(0, 0, 1, 1);
    public Curve MoveFromTargetAcceleration { get; init; } = Curve.Line(0, 0, 1, 1);

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<MotorbikeCloseSkill>(unit, this, container);
}

/// Whistles for a motorbike that crosses in front of the hero and hits the target.
public sealed class MotorbikeCloseSkill(IUnit unit, MotorbikeCloseSkillModel model, IConfigProviderService configs, Container services)
    : AbstractActiveSkill<MotorbikeCloseSkillModel>(unit, model, configs)
{
    private readonly RiderlessBike _bike = new(model.BikePrefab, services);

    protected override Routine SkillSequence()
    {
        if (FirstTarget is not { } target)
            yield break;
        TryInitTarget(target);
        TurnTo(target);
        Unit.Animator.SetTrigger(Data.UnitPoseAnimation);

        var aside = UnitBody.Transform.Right * (Data.Distance / 2);
        var place = target.Body.Position;
        var isHit = false;
        _bike.Come(Unit, place + aside, -aside, ConstructDamage(Data.KickDamage));
        yield return Wait.For(
            CoroutineExtention.UnslowedLerp(
                Data.Duration,
                share =>
                {
                    // Until it hits, the bike follows the target's movement.
                    if (!isHit && target.IsExist)
                        place = target.Body.Position;
                    _bike.RideTo(
                        place
                            + aside
                                * (
                                    share < 0.5f
                                        ? 1 - Data.MoveToTargetAcceleration.At(2 * share)
                                        : -Data.MoveFromTargetAcceleration.At(2 * share - 1)
                                )
                    );
                    if (isHit || share < 0.5f)
                        return;
                    isHit = true;
                    Hit(target, Data.TargetDamage);
                }
            )
        );
    }

    protected override void FinalizeSkill()
    {
        _bike.Leave();
        base.FinalizeSkill();
    }
}
