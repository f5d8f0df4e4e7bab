/*
 * Sends the enemy home with its aggro state off. OnUpdate walks towards the initial position, and
 * FinishMovement stops it there, restores its rotation and sets IsReachPoint.
 */
namespace Korrin.Units;

public sealed class EnemyBehaviourBackToSpawnPointState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    public override void Enter()
    {
        SetAgroState(false);
        // A true left from an earlier walk would report arrival before this one starts.
        State.IsReachPoint = false;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        MoveToPosition(State.InitialPosition, lookAtTarget: false);
    }

    protected override void FinishMovement()
    {
        EnemyController.AIMovement.StopMovement();
        EnemyTransform.Rotation = State.InitialRotation;
        State.IsReachPoint = true;
    }
}
