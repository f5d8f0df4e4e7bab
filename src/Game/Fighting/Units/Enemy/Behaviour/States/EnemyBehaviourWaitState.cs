/*
 * Each update searches for targets, then either lets an interaction skill run or continues the
 * Wait tactic. The two exclude each other, so the tactic does not move the enemy during an
 * interaction.
 */
namespace Korrin.Units;

/// Waits between two attacks, and picks up a weapon that the enemy has dropped.
public sealed class EnemyBehaviourWaitState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    private const string InteractionSkillFamilyName = "Interaction";

    private IActiveSkill? _interactionSkill;

    private bool IsInteracting => _interactionSkill is { Status: SkillStatus.Running };

    public override void Enter()
    {
        EnemyController.SetRandomMovementTactic(EnemyTactic.Wait);
        SetAgroState(true);
    }

    public override void OnUpdate()
    {
        DetectTarget(Configuration.MaxDetectRadius, changeTargets: true);
        if (!TryRunInteraction())
            EnemyController.WaitTacticLoop(EnemyTactic.Wait);
    }

    public override void OnLightUpdate()
    {
        // Light updates only respect a running interaction; starting one is left to OnUpdate.
        if (!IsInteracting)
            EnemyController.WaitTacticLoop(EnemyTactic.Wait);
    }

    private bool TryRunInteraction()
    {
        // Keeps the running skill in the field; a new lookup could replace it and lose track of
        // its status.
        if (IsInteracting)
            return true;
        _interactionSkill = EnemyUnit.CanUseSkill ? TryGetAvailableInteractionSkill(EnemyUnit) : null;
        _interactionSkill?.Use(ButtonState.None, []);
        // True in the update that starts the skill, whatever its status is by then, so the tactic
        // pauses at once.
        return _interactionSkill is not null;
    }

    /// <summary>
    /// Null without a task manager, without a prepared skill of this family, or while that skill is
    /// not available.
    /// </summary>
    private static IActiveSkill? TryGetAvailableInteractionSkill(IUnit unit) =>
        unit.CombatManager.SkillTaskManager?.GetPreparedSkill(InteractionSkillFamilyName) is { } skill
        && skill.IsAvailable(InteractionSkillFamilyName, ButtonState.None)
            ? skill
            : null;
}
