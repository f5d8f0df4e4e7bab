/*
 * Looks for targets and may start a dialogue on each update, then walks towards the place beside
 * the player while facing the player.
 */
namespace Korrin.Units;

/// Runs after the player.
public sealed class CompanionBehaviourKeepDistanceState(
    CompanionController controller, CompanionBehaviourStateData state, CompanionBehaviourConfiguration configuration, IPlayerProvider playerProvider)
    : AbstractFollowingState(controller, state, configuration, playerProvider)
{
    public override void OnUpdate()
    {
        DetectTarget(changeTargets: true);
        CompanionController.Dialogues?.TryPlayRandomDialogue();
        // Without a player it gives no new order, and a successful teleport takes the place of
        // walking in that update.
        if (Player is { } player && !TryTeleportToPlayer(player)) CompanionController.AIMovement.MoveAndLook(GetFollowPosition(player), player.Body.Position, IsUnitRun);
    }
}
