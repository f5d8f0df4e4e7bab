/*
 * Picks a random movement tactic on entry and carries it on in both full and light updates. Only
 * the full update also searches for targets, and does so before the tactic's step, so its target
 * may change while it waits.
 */
namespace Korrin.Units;

/// Waits for an attack token near its target.
public sealed class EnemyBehaviourReadyToAttackState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    public override void Enter()
    {
        EnemyController.SetRandomMovementTactic(EnemyTactic.ReadyToAttack);
        SetAgroState(true);
    }

    public override void OnUpdate()
    {
        DetectTarget(Configuration.MaxDetectRadius, changeTargets: true);
        EnemyController.WaitTacticLoop(EnemyTactic.ReadyToAttack);
    }

    public override void OnLightUpdate() => EnemyController.WaitTacticLoop(EnemyTactic.ReadyToAttack);
}
