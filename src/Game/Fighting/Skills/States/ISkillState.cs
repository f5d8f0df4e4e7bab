/*
 * Sets the contract for the steps of a skill. Enter hands over up to three payloads and comes
 * before Play, which relies on them; Exit or Interrupt releases what Enter took, such as event
 * listeners.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// One step of a skill. Enter sets it up, Play runs it.
public interface IExitableState
{
    void Exit();
    Routine Play();
    void Interrupt();
}

public interface IState : IExitableState
{
    void Enter();
}

public interface IPayloadState<in TPayload> : IExitableState
{
    void Enter(TPayload payload);
}

public interface IPayloadState<in T1, in T2> : IExitableState
{
    void Enter(T1 payload, T2 payload2);
}

public interface IPayloadState<in T1, in T2, in T3> : IExitableState
{
    void Enter(T1 payload, T2 payload2, T3 payload3);
}

public abstract class BaseSkillState(IUnit unit)
{
    protected IUnit Unit => unit;
}
