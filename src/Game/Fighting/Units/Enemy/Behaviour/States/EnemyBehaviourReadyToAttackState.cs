namespace Korrin.Units;

/// Waits for an attack token, and taunts a target that is out of reach.
public sealed class EnemyBehaviourReadyToAttackState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    public override void Enter()
    {
        EnemyController.SetRandomMovementTactic(EnemyTactic.ReadyToAttack);
        SetAgroState(true);
    }

    public override void OnUpdate()
    {
        DetectTarget(Configuration.MaxDetectRadius, changeTargets: true);
        if (!EnemyController.OutOfReach.TryShow(State.Target))
            EnemyController.WaitTacticLoop(EnemyTactic.ReadyToAttack);
    }

    public override void OnLightUpdate()
    {
        if (!EnemyController.OutOfReach.TryShow(State.Target))
            EnemyController.WaitTacticLoop(EnemyTactic.ReadyToAttack);
    }
}
