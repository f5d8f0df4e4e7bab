/*
 * Plays one series of skills at a time in a coroutine, which OnUpdate starts again whenever it has
 * ended. For each step the routine approaches the target, waits out the step's delay in range and
 * uses the skill. A finished series sets AllowedToAttackTime, which makes ReadyToAttack false and
 * lets CompanionBehaviour change to wait. Exit stops the routine at whatever point it has reached.
 */
namespace Korrin.Units;

/// Goes to the target and attacks. Companions need no attack token.
public sealed class CompanionBehaviourAttackState(
    CompanionController controller,
    CompanionBehaviourStateData state,
    CompanionBehaviourConfiguration configuration
) : CompanionBehaviourAbstractState(controller, state, configuration)
{
    /// The distance to the target from which the companion runs, as a multiple of its range.
    private const float RunsBeyond = 3;

    private readonly CoroutineContainer _coroutineContainer = new();

    public override void Enter()
    {
        State.EvasionsInARow = 0;
        // Exit removes this handler again. It may run twice, from UnitDisabled and from the state
        // machine, which does no harm as removing an absent handler does nothing.
        CompanionUnit.Body.OnUnitDisable += UnitDisabled;
    }

    public override void OnUpdate()
    {
        if (!_coroutineContainer.IsPlaying)
            _coroutineContainer.Start(Routine());
    }

    public override void Exit()
    {
        _coroutineContainer.Stop();
        CompanionUnit.Body.OnUnitDisable -= UnitDisabled;
    }

    private Routine Routine()
    {
        yield return Wait.Frame;
        if (!CompanionUnit.CanUseSkill || CompanionUnit.CombatManager.ActiveSkills is { HasRunningSkill: true })
            yield break;
        CompanionController.LookAtTarget();
        if (!CompanionController.SeriesSystem!.TryGetAvailableSeries(out var series))
            yield break;

        for (var i = 0; i < series.Count; i++)
        {
            var step = series[i];
            State.KeepInRange = step.UseSkillDistance;
            // Once in range it only turns to the target. After a hit it recovers, and gets into range again.
            var (left, isInRange) = (RandomUtility.GetRandom(step.UseSkillDelay), false);
            while (left > 0 || !isInRange || !CompanionUnit.CanUseSkill)
            {
                // The target may still change during the approach, but not while a skill runs,
                // where only lost targets are dropped.
                DetectTarget(changeTargets: true);
                // Once true, isInRange stays true while the unit can use skills, even if the
                // target walks off. The delay counts down only in range: 0.5 seconds at 0.1 a
                // frame takes five such frames.
                isInRange = isInRange && CompanionUnit.CanUseSkill || ValidRangeBehaviour();
                if (isInRange)
                {
                    left -= Clock.Delta;
                    CompanionController.LookAtTarget();
                }
                yield return Wait.Frame;
            }
            // A step without a skill still takes up its position and waits out its delay.
            if (step.Skill is not { } skill)
                continue;
            // The skill can still be running if an earlier step did not wait for its end; then it
            // is continued, not started anew.
            if (skill.Status == SkillStatus.Running)
                skill.TryContinue(skill.UseTrigger);
            else
                skill.Use(ButtonState.None, State.Target is { IsExist: true } target ? [target] : []);
            while (!step.DoNotWaitForSkillEnd && skill.Status == SkillStatus.Running)
            {
                DetectTarget(changeTargets: false);
                yield return Wait.Frame;
            }
        }
        CompanionController.SeriesSystem.OnSeriesUsed();
        // Reached only after the whole series, so an interrupted one sets no cooldown. Ending at
        // 20 with a cooldown of 3 bars attacks until after 23.
        State.AllowedToAttackTime = Clock.Now + series.SeriesCooldown;
    }

    /// Goes to the middle of its range, along the line from the target to itself.
    private bool ValidRangeBehaviour()
    {
        if (State.Target is not { IsExist: true, IsActive: true } target)
            return false;
        var distance = CompanionUnit.HorizontalDistanceToCollider(target);
        if (State.KeepInRange.IsBetween(distance))
        {
            CompanionUnit.Movement.StopMove();
            return true;
        }
        var position = target.Body.Position;
        var middle = State.KeepInRange.MedianPosition();
        var direction = (CompanionUnit.Body.Position - position).Flat.Normalized;
        // The radii are added because the place is for the body's centre. With a middle of 3 and
        // radii of 0.5 each it lies 4 metres from the target's position, and the companion runs if
        // the distance exceeds 9.
        var place = position + direction * (middle + target.Body.Radius + CompanionUnit.Body.Radius);
        CompanionController.GoTo(place, position, isRun: distance > middle * RunsBeyond);
        return false;
    }

    private void UnitDisabled(IUnit _) => Exit();
}
