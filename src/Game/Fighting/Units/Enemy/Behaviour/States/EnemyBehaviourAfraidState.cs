namespace Korrin.Units;

public sealed class EnemyBehaviourAfraidState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    public override void OnUpdate() => EnemyController.WaitTacticLoop(EnemyTactic.Afraid);

    public override void OnLightUpdate() => EnemyController.WaitTacticLoop(EnemyTactic.Afraid);
}
