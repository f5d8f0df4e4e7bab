namespace Korrin.Units;

/// Stops in front of its beaten target and taunts.
public sealed class EnemyBehaviourTargetDeadState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    public override void Enter()
    {
        EnemyController.SetRandomMovementTactic(EnemyTactic.TargetLost);
        if (!EnemyController.CanEnemyMove)
            return;
        EnemyUnit.Movement.StopMove();
        EnemyController.OutOfReach.ShowOff();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        EnemyController.WaitTacticLoop(EnemyTactic.TargetLost);
        EnemyController.Bot.TryReturnToken();
    }

    public override void OnLightUpdate() => EnemyController.WaitTacticLoop(EnemyTactic.TargetLost);
}
