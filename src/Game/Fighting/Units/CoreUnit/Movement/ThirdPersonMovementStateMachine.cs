/*
 * Exposes the inherited active state to users of IMovementStateMachine.
 */
namespace Korrin.Units.CoreUnit;

public sealed class ThirdPersonMovementStateMachine : StateMachine, IMovementStateMachine
{
    public IBaseState? CurrentState => ActiveState;
}
