/*
 * Leads the player to the guidance position and picks one action on each full update: catch up,
 * stop, wait or move on. CompanionBehaviour enters this state while the service has a position,
 * and leaves it when the position is gone or an enemy becomes the target.
 */
namespace Korrin.Units;

/// Runs ahead to where the player should go, and waits where the player falls behind.
public sealed class CompanionBehaviourPositionGuidanceState(
    CompanionController controller,
    CompanionBehaviourStateData state,
    CompanionBehaviourConfiguration configuration,
    IPlayerProvider playerProvider,
    ICompanionGuidancePositionService positionService,
    IUiHintService uiHintService
) : AbstractFollowingState(controller, state, configuration, playerProvider)
{
    private double _nextCallPlayerTime;

    /// <summary>
    /// Makes the first wait after each entry call the player at once.
    /// </summary>
    public override void Enter() => _nextCallPlayerTime = 0;

    public override void OnUpdate()
    {
        DetectTarget(changeTargets: true);
        // The order of the cases matters: a companion at the goal stays there even if the player
        // is far away. With the defaults it stops within 3 metres of the goal, and before that
        // waits when the player is over 15 metres away.
        if (Player is not { } player || positionService.Find(Configuration.GuidancePositionType) is not { Position: var goal })
            CompanionController.AIMovement.StopMovement();
        else if (TryCatchUp(player)) { }
        else if (Vector3.Distance(CompanionUnit.Body.Position, goal) <= Configuration.GuidancePointReachedDistance)
            CompanionController.AIMovement.StopMovement();
        else if (CompanionUnit.DistanceBetweenCenters(player) > Configuration.GuidancePlayerWaitDistance)
            WaitPlayer(player);
        // The last part of the way may need a leap over a gap or on to a roof.
        else if (Vector3.Distance(CompanionUnit.Body.Position, goal) < Configuration.GuidancePlayerWaitDistance)
            CompanionController.GoTo(goal, goal, IsUnitRun);
        else
            CompanionController.AIMovement.Move(goal, IsUnitRun);
    }

    private void WaitPlayer(IUnit player)
    {
        CompanionController.AIMovement.StopMovement();
        CompanionUnit.Movement.LookAtTarget(player.Body.Position, ignoreState: true);
        // Facing the player happens on each call, but calling is limited: after a call at 20 with
        // an interval of 5 the next comes at 25 or later, even if the companion walked on in
        // between.
        if (Clock.Now < _nextCallPlayerTime)
            return;
        _nextCallPlayerTime = Clock.Now + Configuration.GuidanceCallPlayerInterval;
        if (Configuration.GuidanceCallPlayerAnimation is { } call)
            CompanionUnit.Animator.SetTrigger(call);
        if (Configuration.GuidanceBubbleMessage is { } message)
            uiHintService.ShowBubbleMessage(
                CompanionUnit.Body.Transform,
                message,
                Configuration.GuidanceBubbleDuration,
                Configuration.GuidanceBubbleOffset
            );
    }
}
