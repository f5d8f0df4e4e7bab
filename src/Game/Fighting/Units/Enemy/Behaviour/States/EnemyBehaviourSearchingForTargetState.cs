/*
 * Enter switches the animator to its relaxed pose and Exit switches it back. If patrolling is
 * configured, OnUpdate follows one PointWalk after another; light updates only continue the
 * tactic.
 */
using static Korrin.Units.Animation.UnitAnimatorUtility;

namespace Korrin.Units;

/// Stands or patrols, because there is no enemy to fight.
public sealed class EnemyBehaviourSearchingForTargetState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    private readonly PointWalk _walk = new(controller.Unit, configuration);

    public override void Enter()
    {
        // An enemy that gets here without passing through the spawning state counts as initialized
        // too.
        State.IsInitialized = true;
        EnemyUnit.Animator.Driver.SetTrigger(BehaviourScenarioTriggerHash);
        EnemyUnit.Animator.Driver.SetBool(IsRelaxedParameterHash, true);
        if (Configuration.PatrolWhileSearchingForTarget)
            SetupPatrolPosition();
    }

    public override void Exit() => EnemyUnit.Animator.Driver.SetBool(IsRelaxedParameterHash, false);

    public override void OnUpdate()
    {
        base.OnUpdate();
        EnemyController.WaitTacticLoop(EnemyTactic.SearchingForTarget);
        // Go also returns true without a path or after the time limit, so an unreachable point is
        // replaced instead of ending the patrol.
        if (Configuration.PatrolWhileSearchingForTarget && _walk.Go(EnemyController.AIMovement, isRun: false))
            SetupPatrolPosition();
    }

    public override void OnLightUpdate() => EnemyController.WaitTacticLoop(EnemyTactic.SearchingForTarget);

    /// <summary>
    /// The centre is the initial position, not the present one, so the patrol does not drift away.
    /// </summary>
    private void SetupPatrolPosition() => _walk.Begin(EnemyController.AIMovement, State.InitialPosition);
}
