namespace Korrin.Infrastructure;

public abstract class AbstractGameState(GameStateMachine stateMachine)
{
    /// Seconds, for states that are entered later.
    protected const float EnterDelay = 0.3f;

    protected GameStateMachine StateMachine => stateMachine;
}
