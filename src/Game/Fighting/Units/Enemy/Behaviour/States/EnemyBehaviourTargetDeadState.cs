namespace Korrin.Units;

/// Stands before whom it has beaten, and shows off.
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
