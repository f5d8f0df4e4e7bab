namespace Korrin.Units.CoreUnit;

/// Moves a unit by the machine that fits its kind.
public sealed class ThirdPersonMovement : AbstractUniversalMovement
{
    private IAbstractMovementStateMachineFactory _abstractFactory = null!;

    public override string? CurrentMoveTactic => MovementStateMachine?.CurrentState?.GetType().Name;

    public void Construct(IAbstractMovementStateMachineFactory abstractFactory)
    {
        _abstractFactory = abstractFactory;
        Unit.CombatManager.OnBuildComplete += OnSkillsInitialized;
    }

    // Creates the state machine after the skills, because its states add the skills that they need.
    private void OnSkillsInitialized() => InitStateMachine(_abstractFactory.GetStateMachine(Unit));
}
