/*
 * Flies the hero in an arc to the selected enemy and strikes on arrival. SkillSequence stuns the
 * enemy through Hold, waits for the prepare animation, drops the rope, moves the body with JumpTo
 * and frees the enemy before the strike animation. The damage is dealt in AnimatorEventsListener,
 * when that animation reports its hit. AttackEnded repeats the release and the resets, so an end
 * before the sequence has reached them leaves nothing switched over.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class WebStrikeSkillModel : WebSkillModel
{
    public JumpData Jump { get; init; } = new();

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WebStrikeSkill>(unit, this);
}

/// Flies along the thread and hits the enemy with the feet.
public sealed class WebStrikeSkill(IUnit unit, WebStrikeSkillModel data, IConfigProviderService configProviderService)
    : AbstractWebSkill<WebStrikeSkillModel>(unit, data, configProviderService)
{
    /// <summary>
    /// Null while no enemy is held. LetGo clears it, so its second call from AttackEnded releases
    /// nothing twice.
    /// </summary>
    private IUnit? _held;

    protected override void OnUse(ButtonState buttonState)
    {
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        var jump = Data.Jump;
        var enemy = SelectedEnemy!;
        TurnTo(enemy);
        Unit.Movement.DisableRootMotion = true;
        Hold(enemy);
        yield return Wait.For(StartTrigger(jump.JumpPrepareTrigger));
        RemoveWebRope();
        yield return Wait.For(JumpTo(enemy, Unit.Animator.SetTrigger(jump.JumpTrigger)));
        Unit.Movement.DisableRootMotion = false;
        LetGo();
        yield return Wait.Seconds(Unit.Animator.SetTrigger(jump.JumpDamageTrigger) * jump.DamageAnimationTimeScale);
        UnitBody.MoveAnimatorToBody();
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT)
            Hit(SelectedEnemy, Data.Jump.StrikeDamage);
    }

    protected override void AttackEnded()
    {
        LetGo();
        Unit.State.Attributes.TryRemove(InAir);
        Unit.Movement.DisableRootMotion = false;
        base.AttackEnded();
    }

    /// Holds the enemy in place until the hero arrives.
    private void Hold(IUnit enemy)
    {
        _held = enemy;
        enemy.State.Attributes.Hold(this, Stunned);
        enemy.Movement.StopMove();
    }

    /// Also ends a daze from before, because a stunned unit is not moved by hits.
    private void LetGo()
    {
        if (_held is { IsExist: true })
        {
            _held.State.Attributes.Release(this);
            _held.State.Attributes.TryRemove(Stunned);
        }
        _held = null;
    }

    private Routine JumpTo(IUnit enemy, float seconds)
    {
        var jump = Data.Jump;
        Unit.State.Attributes.TryApply(InAir);
        var start = UnitBody.Position;
        // Fixed at the start from the distance at take-off, so the arc keeps its height even if
        // the enemy moves.
        var height = jump.JumpHeight * jump.JumpMaxHeightFunction.At(Unit.DistanceBetweenCenters(enemy));
        for (var time = 0f; time <= seconds && enemy.IsExist; time += Clock.Delta)
        {
            var share = time / seconds;
            // Taken anew in each frame, so the flight follows a moving enemy. On level ground,
            // radii of 0.4 and 0.5 end it 0.9 metres before the enemy's centre.
            var goal = enemy.Body.Position - Unit.DirectionTo(enemy, UnitBody.Radius + enemy.Body.Radius).Flat;
            // The clamped curve keeps the arc between the straight path and height above it: a
            // curve value of 0.5 and a height of 2 lift the body by 1 metre.
            UnitBody.ForceMoveTo(
                Vector3.Blend(start, goal, jump.JumpAceleration.At(share)) + Vector3.Up * (jump.JumpCurve.At(share).Clamped01 * height)
            );
            yield return Wait.Frame;
        }
        Unit.State.Attributes.TryRemove(InAir);
    }
}
