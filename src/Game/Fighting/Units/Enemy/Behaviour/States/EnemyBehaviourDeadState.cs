/*
 * Holds a dead enemy still: its aggro state is switched off once on entry, and its movement is
 * stopped again at every update.
 */
namespace Korrin.Units;

public sealed class EnemyBehaviourDeadState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    public override void Enter() => SetAgroState(false);

    public override void OnUpdate() => EnemyController.AIMovement.StopMovement();
}
