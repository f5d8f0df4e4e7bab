/*
 * Starts one evasion on entry and marks it in the shared IsEvading, which holds back the change to
 * wait until it ends.
 */
namespace Korrin.Units;

public sealed class CompanionBehaviourEvasionState : CompanionBehaviourAbstractState
{
    public CompanionBehaviourEvasionState(
        CompanionController controller,
        CompanionBehaviourStateData state,
        CompanionBehaviourConfiguration configuration
    )
        : base(controller, state, configuration)
    {
        // ActiveSkills must exist by the time the behaviour is built.
        if (configuration is { CanUseEvasion: true, EvadeSkillModel: { } model })
            CompanionUnit.CombatManager.ActiveSkills!.Add(model);
    }

    public override void Enter() => Evade().Forget();

    private async Task Evade()
    {
        State.IsEvading = true;
        try
        {
            if (await CompanionUnit.TryEvade(Configuration.EvadeSkillModel))
                State.EvasionsInARow++;
        }
        finally
        {
            // Runs even if TryEvade throws; a flag left true would block further evasions.
            State.IsEvading = false;
        }
    }
}
