namespace Korrin.Units;

/// Does nothing: somebody else decides, or nobody.
public sealed class EnemyEmptyBehaviourState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration);
