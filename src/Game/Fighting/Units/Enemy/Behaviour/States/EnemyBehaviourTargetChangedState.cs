namespace Korrin.Units;

/// Calls the others, for one update: it has another target.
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
