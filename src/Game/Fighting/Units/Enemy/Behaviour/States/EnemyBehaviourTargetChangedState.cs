namespace Korrin.Units;

/// Calls the other enemies for one update, because the target has changed.
public sealed class EnemyBehaviourTargetChangedState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    public override void Enter() => NotifyAllies(Configuration.NotifyAlliesDistance);

    public override void OnUpdate()
    {
        base.OnUpdate();
        State.IsTargetChanged = false;
    }
}
