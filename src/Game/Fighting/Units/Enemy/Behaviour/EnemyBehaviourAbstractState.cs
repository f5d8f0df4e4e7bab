/*
 * Gives the enemy states their shared perception, choice of target and movement. DetectTarget
 * first scores the targets already known and then, at intervals, tests the units around by hearing
 * and sight, so a target found in the search is scored on a later call. The results go into the
 * shared state data, which the transitions of the state machine read. NotifyAllies writes into the
 * data of other enemies in the same way. MoveToPosition reports the end of a walk through
 * FinishMovement, which derived states can override.
 */
namespace Korrin.Units;

/// The base of all enemy states: finds and chooses targets, reports them to other enemies, and moves.
public abstract class EnemyBehaviourAbstractState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : IBaseState
{
    private static readonly Vector3 EyeOffset = new(0, 1.5f, 0);

    protected EnemyBehaviourConfiguration Configuration => configuration;
    protected EnemyController EnemyController => controller;
    protected IUnit EnemyUnit { get; } = controller.Unit;
    protected Transform EnemyTransform { get; } = controller.Unit.Body.Transform;
    protected EnemyBehaviourStateData State => state;
    /// <summary>
    /// While this holds, IsTargetDetected skips sight and hears only within MinDetectRadius.
    /// </summary>
    private bool IsIgnoringTargets => Clock.Now < state.IgnoresTargetsUntil;

    public virtual void Enter() { }

    public virtual void Exit() { }

    /// <summary>
    /// A state that overrides this without calling the base detects nothing unless it calls
    /// DetectTarget itself.
    /// </summary>
    public virtual void OnUpdate() => DetectTarget(configuration.MinDetectRadius, changeTargets: true);

    public virtual void OnLightUpdate() { }

    public virtual void OnFixedUpdate() { }

    /// <summary>
    /// MoveToPosition calls this again on each call while its end condition holds, so an override
    /// must tolerate repetition.
    /// </summary>
    protected virtual void FinishMovement() { }

    /// Chooses one of the known targets, and at intervals searches for new ones.
    protected void DetectTarget(float hearingRadius, bool changeTargets)
    {
        // This shortcut applies even if changeTargets is false. Once a target is held, later calls
        // use the scores.
        if (configuration.CanFindTargetWithoutScoreCalculation && state is { Target: null, TargetsAround.Count: > 0 })
            state.Target = state.TargetsAround[0];
        else
            CalculateTargetsAttackScore(changeTargets);

        // Lets an enemy with no target search without the delay. After a search at 20 with a delay
        // of 1, the next would be due at 21; with the time reset to 0, a call at 20.1 already
        // searches.
        if (state is { Target: null, IsTargetLost: false })
            state.LastTargetDetectTime = 0;
        if (!state.IsInitialized || Clock.Now < state.LastTargetDetectTime + configuration.DetectPlayerDelay)
            return;

        state.LastTargetDetectTime = Clock.Now;
        var enemies = EnemyUnit.CombatManager.EnemyAround;
        for (var i = 0; i < enemies.Count; i++)
        {
            // Only units in EnemyAround are tested. A target reported by an ally but absent from
            // that list is not removed here.
            if (IsTargetDetected(hearingRadius, enemies[i]))
                state.AddTarget(enemies[i]);
            else
                state.RemoveTarget(enemies[i]);
        }
        // Looks only at the chosen target. Others in TargetsAround do not count until one is
        // chosen.
        state.IsTargetLost = state.Target is not { IsExist: true };
    }

    protected bool IsTargetDetected(float hearingRadius, IUnit? target) =>
        target is { IsExist: true }
        && EnemyBehaviourUtility.IsValidTargetState(target)
        && (
            CanHearTarget(IsIgnoringTargets ? configuration.MinDetectRadius : hearingRadius, target.Body.Transform)
            || !IsIgnoringTargets
                && EnemyBehaviourUtility.IsWithinSight(
                    EnemyTransform,
                    EyeOffset,
                    configuration.FieldOfView,
                    configuration.DetectionDistance,
                    target,
                    configuration.IgnoreLayersToDetectPlayerBones,
                    configuration.DetectionBones
                )
        );

    /// <summary>
    /// Distance alone decides, regardless of walls and facing. A target 5 metres behind the enemy
    /// is heard with a radius of 15, but not with 3.
    /// </summary>
    protected bool CanHearTarget(float hearingRadius, Transform target) => IsWithin(hearingRadius, target.Position);

    protected void SetAgroState(bool isAgro)
    {
        if (isAgro)
            EnemyUnit.State.Attributes.TryApply(UnitAttributesUtility.HasAgro);
        else
            EnemyUnit.State.Attributes.TryRemove(UnitAttributesUtility.HasAgro);
    }

    /// Reports the targets to the enemies nearby.
    protected void NotifyAllies(float radius)
    {
        if (radius <= 0 || state.Target is null)
            return;
        var allies = EnemyUnit.CombatManager.Allies;
        for (var i = 0; i < allies.Count; i++)
        {
            if (allies[i] == EnemyUnit || !IsWithin(radius, allies[i].Body.Position) || allies[i].EnemyController?.Data is not { } ally)
                continue;
            // Passes on all known targets, not just the chosen one. The ally scores them in its
            // own DetectTarget.
            for (var j = 0; j < state.TargetsAround.Count; j++)
                ally.AddTarget(state.TargetsAround[j]);
        }
    }

    /// Runs to a place. The movement ends on arrival, or if no path leads there.
    protected void MoveToPosition(Vector3 position, bool lookAtTarget)
    {
        // An enemy that cannot move also gets no FinishMovement. Pass lookAtTarget as true only
        // while State.Target is set, because its body is read without a null check.
        if (!EnemyUnit.CanMove)
            return;
        var movement = controller.AIMovement;
        var place = movement.ValidatePoint(position);
        movement.GetNextAgentPosition(place);
        if (
            movement is { IsPathComplete: false, IsLost: false }
            || Vector3.DistanceSquared(EnemyTransform.Position, place) <= EnemyUnit.Body.Radius
        )
            FinishMovement();
        else if (lookAtTarget)
            movement.MoveAndLook(place, state.Target!.Body.Position, isRun: true);
        else
            movement.Move(place, isRun: true);
    }

    private bool IsWithin(float radius, Vector3 point) => Vector3.DistanceSquared(point, EnemyTransform.Position) <= radius * radius;

    private void CalculateTargetsAttackScore(bool changeTargets)
    {
        // Runs backwards so that forgetting an entry does not make the loop skip the next one.
        for (var i = state.TargetsAround.Count - 1; i >= 0; i--)
            if (state.TargetsAround[i] is not { IsExist: true, IsActive: true })
                state.ForgetTarget(state.TargetsAround[i]);
        // Without an available series there is nothing to score for, so the present target and the
        // old scores stay.
        if (!controller.SeriesSystem!.TryGetAvailableSeries(out var series))
            return;

        var best = default(IUnit);
        // Starting at -1 lets a score of 0 win. On a tie the earlier target stays: 0.4, 0.7, 0.7
        // gives the second.
        var bestScore = -1f;
        for (var i = 0; i < state.TargetsAround.Count; i++)
        {
            var target = state.TargetsAround[i];
            var score = EnemyUnit.GetAttackScore(target, series);
            state.TargetsAttackScore[target] = score;
            if (score > bestScore)
            {
                best = target;
                bestScore = score;
            }
        }
        if (!changeTargets)
            return;
        // A first target is no change, but losing the last known one is, since best is then null.
        if (state.Target is not null && state.Target != best)
            state.IsTargetChanged = true;
        state.Target = best;
        // Cleared even when best is null; DetectTarget then resets its timer and searches at once.
        state.IsTargetLost = false;
    }
}
