namespace Korrin.Units.CoreUnit;

/// The state machine of a unit's movement.
public interface IMovementStateMachine : IStateMachine
{
    IBaseState? CurrentState { get; }
    event Action<IBaseState>? OnEnterState;
}
