namespace Korrin.Units;

/// Gives its turn back and calls the others: a hit has thrown it off.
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

    /// Does nothing: what hits it meanwhile changes nothing.
    public override void OnUpdate()
    {
        base.OnUpdate();
        State.TakeHit = false;
    }
}
