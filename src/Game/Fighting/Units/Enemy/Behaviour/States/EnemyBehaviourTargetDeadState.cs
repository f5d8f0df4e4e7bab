/*
 * Stops the enemy on entry if it can move, then plays the TargetLost tactic, since EnemyTactic has
 * no value of its own for a beaten target.
 */
namespace Korrin.Units;

/// Stands in front of its beaten target.
public sealed class EnemyBehaviourTargetDeadState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    public override void Enter()
    {
        EnemyController.SetRandomMovementTactic(EnemyTactic.TargetLost);
        if (EnemyController.CanEnemyMove)
            EnemyUnit.Movement.StopMove();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        EnemyController.WaitTacticLoop(EnemyTactic.TargetLost);
        // Repeated at every update, so a token received during this state is not kept from the
        // others.
        EnemyController.Bot.TryReturnToken();
    }

    public override void OnLightUpdate() => EnemyController.WaitTacticLoop(EnemyTactic.TargetLost);
}
