namespace Korrin.Infrastructure;

public interface IExitableState
{
    void Exit();
}

/// A step between the first frame and play.
public interface IState : IExitableState
{
    void Enter();
}

/// A step that needs an argument.
public interface IPayloadState<in TPayload> : IExitableState
{
    void Enter(TPayload argument);
}
