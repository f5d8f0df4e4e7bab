/*
 * Gives the active state as an enemy state; null if it is none.
 */
namespace Korrin.Units;

public sealed class EnemyBehaviourStateMachine : StateMachine
{
    public EnemyBehaviourAbstractState? CurrentState => ActiveState as EnemyBehaviourAbstractState;
}
