namespace Korrin.Infrastructure;

/// Where the game begins: when everything is bound and ready.
public sealed class Game(GameStateMachine stateMachine) : IInitialize
{
    public GameStateMachine StateMachine => stateMachine;

    public void Initialize()
    {
        TechFunnelLogger.WriteEvent("Game.Initialize");
        stateMachine.Enter<BootstrapState>();
    }
}
