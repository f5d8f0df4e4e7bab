namespace Korrin.Units.CoreUnit.Skills;

/// The base of most blows: the unit turns to the best target found, if any, and strikes at the events of its animation.
public abstract class StrikeSkill<T>(IUnit unit, T model, IConfigProviderService configs) : AbstractActiveSkill<T>(unit, model, configs)
    where T : ActiveSkillModel
{
    /// Metres between the bodies up to which an attack on the spot hits in full.
    private const float Reach = 1.2f;

    /// The target of the skill, the same from start to end.
    protected IUnit? Target { get; private set; }
    protected bool HasTarget => Target is { IsExist: true };

    /// Degrees to both sides within which the unit turns to its target.
    protected virtual float WidestTurn => 180;

    protected override void OnUse(ButtonState buttonState)
    {
        Target = FirstTarget;
        TryInitTarget(Target);
        if (HasTarget && Vector3.Angle(UnitBody.Forward.Flat, (Target!.Body.Position - UnitBody.Position).Flat) <= WidestTurn)
            TurnTo(Target);
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected abstract void Strike();

    protected bool CanFindTarget() => TrySearchTargets() && FirstTarget is { IsExist: true };

    /// Whether there is a target, or no fight. In a fight the skill needs a target.
    protected bool HasTargetOrPeace() => !Unit.State.InBattle.CurrentValue || CanFindTarget();

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT)
            Strike();
    }

    protected override void FinalizeSkill()
    {
        base.FinalizeSkill();
        Target = null;
    }

    /// Hits all whose bodies reach into the circle: the target in full, the others with a share of it.
    protected void HitAround(Vector3 center, float radius, DamageObject damage, float othersShare) =>
        HitAll(UnitSearcher.GetTargetsInRadius(center, radius), damage, Target, othersShare);

    /// The hero first dashes to a target that is out of reach, so that an attack on the spot hits somebody.
    protected Routine ComeNear(DashConfig? approach)
    {
        if (approach is null || !HasTarget || Unit.State.IsOnGround && Unit.DistanceBetweenColliders(Target!) <= Reach)
            yield break;
        yield return Wait.For(DashTo(Target!, approach, hits: false));
        StateMachine.Exit();
    }

    protected Vector3 PositionOf(HumanBone bone) => Unit.Animator.Bones.GetBone(bone).Position;

    /// Leaps to an arm's length before the target and follows its movement; without a target the given way ahead. The animation defines the
    /// height.
    protected Routine Leap(float seconds, Curve? across, Vector3 aheadWithoutTarget)
    {
        ITargetPositionProvider goal = HasTarget
            ? new TargetPositionProvider(Target!.Body.Transform)
            : new TargetPositionProvider(Unit.Body.Position + Unit.Body.Transform.Rotation * aheadWithoutTarget);
        var gap = HasTarget ? 2 * (Target!.Body.Radius + Unit.Body.Radius) : 0;
        return StateMachine.Enter<JumpToTargetState, ITargetPositionProvider, float, float>(goal, seconds, gap).Play(across);
    }
}
