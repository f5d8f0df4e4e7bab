namespace Korrin.Units;

/// Somebody else decides, or nobody.
public sealed class EnemyEmptyBehaviourState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration);
