/*
 * Stops the dead companion's movement on each full update, until CompanionBehaviour sees its
 * health at 1 or more.
 */
namespace Korrin.Units;

public sealed class CompanionBehaviourDeadState(
    CompanionController controller,
    CompanionBehaviourStateData state,
    CompanionBehaviourConfiguration configuration
) : CompanionBehaviourAbstractState(controller, state, configuration)
{
    public override void OnUpdate() => CompanionController.AIMovement.StopMovement();
}
