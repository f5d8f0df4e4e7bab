namespace Korrin.Units.CoreUnit;

/// Its machine is the one that fits its kind of unit.
public sealed class ThirdPersonMovement : AbstractUniversalMovement
{
    private IAbstractMovementStateMachineFactory _abstractFactory = null!;

    public override string? CurrentMoveTactic => MovementStateMachine?.CurrentState?.GetType().Name;

    public void Construct(IAbstractMovementStateMachineFactory abstractFactory)
    {
        _abstractFactory = abstractFactory;
        Unit.CombatManager.OnBuildComplete += OnSkillsInitialized;
    }

    // The states give the unit the skills that they need, so the others must be there first.
    private void OnSkillsInitialized() => InitStateMachine(_abstractFactory.GetStateMachine(Unit));
}
