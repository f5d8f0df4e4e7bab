/*
 * Performs one evasion per entry. Enter starts Evade without waiting for it, so IsEvading tells
 * when the evasion is over.
 */
namespace Korrin.Units;

public sealed class EnemyBehaviourEvasionState : EnemyBehaviourAbstractState
{
    public EnemyBehaviourEvasionState(EnemyController controller, EnemyBehaviourStateData state, EnemyBehaviourConfiguration configuration)
        : base(controller, state, configuration)
    {
        // TryEvade looks the skill up among the active skills and returns false if it is not
        // there.
        if (configuration is { CanUseEvasion: true, EvadeSkillModel: { } model })
            EnemyUnit.CombatManager.ActiveSkills!.Add(model);
    }

    public override void Enter() => Evade().Forget();

    /// Evades. The state also ends if the skill is missing or fails.
    private async Task Evade()
    {
        State.IsEvading = true;
        try
        {
            if (await EnemyUnit.TryEvade(Configuration.EvadeSkillModel))
                State.EvasionsInARow++;
        }
        finally
        {
            // Runs after an exception too, so the flag cannot stay set.
            State.IsEvading = false;
        }
    }
}
