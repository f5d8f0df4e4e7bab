namespace Korrin.Units.CoreUnit;

/// How a unit moves now.
public interface IMovementStateMachine : IStateMachine
{
    IBaseState? CurrentState { get; }
    event Action<IBaseState>? OnEnterState;
}
