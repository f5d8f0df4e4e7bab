/*
 * Enter starts one PointWalk around the last known position, and OnUpdate follows it at a run
 * until it ends.
 */
namespace Korrin.Units;

/// Runs to the last known position of its target.
public sealed class EnemyBehaviourTargetLostState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    private readonly PointWalk _walk = new(controller.Unit, configuration);

    public override void Enter() => _walk.Begin(EnemyController.AIMovement, State.LastTargetPosition);

    public override void Exit()
    {
        State.IsReachPoint = false;
        // The time is taken when this state ends, not when the target went out of sight.
        State.TargetLostTime = Clock.Now;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        EnemyController.WaitTacticLoop(EnemyTactic.TargetLost);
        // Also set when there is no path or time runs out; it then stays set until Exit.
        if (_walk.Go(EnemyController.AIMovement, isRun: true))
            State.IsReachPoint = true;
    }

    public override void OnLightUpdate() => EnemyController.WaitTacticLoop(EnemyTactic.TargetLost);
}
