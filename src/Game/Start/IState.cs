namespace Korrin.Infrastructure;

public interface IExitableState
{
    void Exit();
}

/// A step of the way from the first frame into play.
public interface IState : IExitableState
{
    void Enter();
}

/// A step that needs something to begin with.
public interface IPayloadState<in TPayload> : IExitableState
{
    void Enter(TPayload argument);
}
