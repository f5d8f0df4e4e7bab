/*
 * Keeps an idle companion out of the player's view or standing still while it searches for
 * enemies.
 */
namespace Korrin.Units;

/// Looks around: there is nothing to do.
public sealed class CompanionBehaviourLookAroundState(
    CompanionController controller,
    CompanionBehaviourStateData state,
    CompanionBehaviourConfiguration configuration
) : CompanionBehaviourAbstractState(controller, state, configuration)
{
    public override void Enter() => CompanionController.SetRandomMovementTactic(CompanionTactic.LookAround);

    public override void OnUpdate()
    {
        // StopMove may only follow a false result, since true means that a move has just been
        // ordered.
        if (!CompanionController.TryClearView())
            CompanionUnit.Movement.StopMove();
        DetectTarget(changeTargets: true);
        CompanionController.Dialogues?.TryPlayRandomDialogue();
    }
}
