namespace Korrin.Units;

/// Calls the other enemies for one update, because it has found a target.
public sealed class EnemyBehaviourTargetFoundState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    public override void Enter() => NotifyAllies(Configuration.NotifyAlliesDistance);
}
