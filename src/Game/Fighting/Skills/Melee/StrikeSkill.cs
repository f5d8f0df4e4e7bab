namespace Korrin.Units.CoreUnit.Skills;

/// What most blows share: the unit looks at the best target that was found, if any, and strikes whenever its animation says so.
public abstract class StrikeSkill<T>(IUnit unit, T model, IConfigProviderService configs) : AbstractActiveSkill<T>(unit, model, configs)
    where T : ActiveSkillModel
{
    /// Whom the skill strikes, the same from the first step to the last.
    protected IUnit? Target { get; private set; }
    protected bool HasTarget => Target is { IsExist: true };

    protected override void OnUse(ButtonState buttonState)
    {
        Target = FirstTarget;
        TryInitTarget(Target);
        TurnTo(Target);
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected abstract void Strike();

    protected bool CanFindTarget() => TrySearchTargets() && FirstTarget is { IsExist: true };

    /// Whether there is somebody to strike, or no fight: nobody swings at the air in front of enemies.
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

    /// Whoever is in the air or on a higher floor comes down to the target first: what goes round should meet somebody.
    protected Routine ComeDown(DashConfig? approach)
    {
        if (approach is null || !HasTarget || Unit.State.IsOnGround && Ground.IsReached(UnitBody.Position, Target!.Body.Position))
            yield break;
        yield return Wait.For(DashTo(Target!, approach, hits: false));
        StateMachine.Exit();
    }

    protected Vector3 PositionOf(HumanBone bone) => Unit.Animator.Bones.GetBone(bone).Position;

    /// Leaps to an arm's length before the target, wherever it goes; without a target so far ahead. The animation says how high.
    protected Routine Leap(float seconds, Curve? across, Vector3 aheadWithoutTarget)
    {
        ITargetPositionProvider goal = HasTarget
            ? new TargetPositionProvider(Target!.Body.Transform)
            : new TargetPositionProvider(Unit.Body.Position + Unit.Body.Transform.Rotation * aheadWithoutTarget);
        var gap = HasTarget ? 2 * (Target!.Body.Radius + Unit.Body.Radius) : 0;
        return StateMachine.Enter<JumpToTargetState, ITargetPositionProvider, float, float>(goal, seconds, gap).Play(across);
    }
}
