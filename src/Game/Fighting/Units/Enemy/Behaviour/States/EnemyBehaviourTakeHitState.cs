namespace Korrin.Units;

/// After a hit returns the attack token and calls the other enemies.
public sealed class EnemyBehaviourTakeHitState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    public override void Enter()
    {
        State.TakeHit = false;
        NotifyAllies(Configuration.NotifyAlliesDistance);
        EnemyController.Bot.TryReturnToken();
    }

    /// Ignores further hits while the state is active.
    public override void OnUpdate()
    {
        base.OnUpdate();
        State.TakeHit = false;
    }
}
