namespace Korrin.Units;

public sealed class EnemyBehaviourEvasionState : EnemyBehaviourAbstractState
{
    public EnemyBehaviourEvasionState(EnemyController controller, EnemyBehaviourStateData state, EnemyBehaviourConfiguration configuration)
        : base(controller, state, configuration)
    {
        if (configuration is { CanUseEvasion: true, EvadeSkillModel: { } model })
            EnemyUnit.CombatManager.ActiveSkills!.Add(model);
    }

    public override void Enter() => Evade().Forget();

    /// Evades. Also where the skill is missing or fails it is over some time.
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
            State.IsEvading = false;
        }
    }
}
