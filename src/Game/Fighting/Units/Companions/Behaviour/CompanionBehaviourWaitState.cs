/*
 * Keeps the companion moving by random tactics between attacks while it searches for targets. Full
 * and light updates alternate by frame, and both must call WaitTacticLoop so that the tactic
 * advances in every frame.
 */
namespace Korrin.Units;

/// Waits between two attacks.
public sealed class CompanionBehaviourWaitState(
    CompanionController controller,
    CompanionBehaviourStateData state,
    CompanionBehaviourConfiguration configuration
) : CompanionBehaviourAbstractState(controller, state, configuration)
{
    public override void Enter() => CompanionController.SetRandomMovementTactic(CompanionTactic.Wait);

    public override void OnUpdate()
    {
        DetectTarget(changeTargets: true);
        CompanionController.Dialogues?.TryPlayRandomDialogue();
        CompanionController.WaitTacticLoop(CompanionTactic.Wait);
    }

    public override void OnLightUpdate() => CompanionController.WaitTacticLoop(CompanionTactic.Wait);
}
