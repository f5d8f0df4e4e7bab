/*
 * Looks on each full update for danger beside the companion and moves it to the way out that
 * DangerZones finds.
 */
namespace Korrin.Units;

/// Leaves marked ground: with an evasion if possible, otherwise by walking.
public sealed class CompanionBehaviourStepAsideState(
    CompanionController controller,
    CompanionBehaviourStateData state,
    CompanionBehaviourConfiguration configuration,
    DangerZones dangers
) : CompanionBehaviourAbstractState(controller, state, configuration)
{
    public override void OnUpdate()
    {
        DetectTarget(changeTargets: true);
        // Gives no new orders during an evasion, which would otherwise be started again or
        // disturbed by walking.
        if (State.IsEvading)
            return;
        if (!dangers.IsBesideDanger(CompanionUnit) || !dangers.TryFindWayOut(CompanionUnit, out var place))
            CompanionController.AIMovement.StopMovement();
        else if (CompanionUnit.CombatManager.ActiveSkills is { HasRunningSkill: true })
            Leap(place).Forget();
        else
            CompanionController.AIMovement.Move(place, isRun: true);
    }

    /// <summary>
    /// A walk ordered in the last update would otherwise outlast the state.
    /// </summary>
    public override void Exit() => CompanionController.AIMovement.StopMovement();

    /// <summary>
    /// Does not count towards EvasionsInARow, so it uses up none of the evasions allowed between
    /// attacks.
    /// </summary>
    private async Task Leap(Vector3 place)
    {
        State.IsEvading = true;
        try
        {
            await CompanionUnit.TryEvade(Configuration.EvadeSkillModel, place);
        }
        finally
        {
            State.IsEvading = false;
        }
    }
}
