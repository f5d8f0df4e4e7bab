namespace Korrin.Units;

/// Does nothing, because another system controls the unit or its behaviour is off.
public sealed class EnemyEmptyBehaviourState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration);
