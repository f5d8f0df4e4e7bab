namespace Korrin.Units;

/// Runs from its target, and returns its attack token so that others can attack.
public sealed class EnemyBehaviourAfraidState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    public override void Enter()
    {
        EnemyController.Bot.ForceReturnToken();
        EnemyController.SetRandomMovementTactic(EnemyTactic.Afraid);
    }

    public override void OnUpdate() => EnemyController.WaitTacticLoop(EnemyTactic.Afraid);

    public override void OnLightUpdate() => EnemyController.WaitTacticLoop(EnemyTactic.Afraid);
}
