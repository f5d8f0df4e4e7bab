namespace Korrin.Units;

/// A hit has thrown it off: it gives its turn back and calls the others.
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

    /// What hits it meanwhile changes nothing.
    public override void OnUpdate()
    {
        base.OnUpdate();
        State.TakeHit = false;
    }
}
