/*
 * Creates the states that GameStateMachine enters, through the container, so that a state's
 * constructor can ask for bound services.
 */
namespace Korrin.Infrastructure;

public interface IGameStatesFactory
{
    TState GetState<TState>()
        where TState : class;
}

/// Makes a new state each time.
public sealed class GameStatesFactory(Container container) : IGameStatesFactory
{
    public TState GetState<TState>()
        where TState : class => container.Make<TState>();
}
