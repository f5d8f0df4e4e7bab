/*
 * Holds at most one active state for a skill. The Enter overloads differ in the number of
 * payloads: they let ChangeState end the active state and fetch the next one from the factory,
 * then enter and return it. The machine itself plays nothing, so the caller starts the returned
 * state's Play.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Runs the steps of a skill, one at a time. Entering a step ends the previous one.
public sealed class SkillStateMachine(ISkillStatesFactory factory)
{
    private IExitableState? _activeState;

    public SkillStateMachine(IUnit unit)
        : this(new BaseSkillStatesFactory(unit)) { }

    public TState Enter<TState>()
        where TState : IState
    {
        var state = ChangeState<TState>();
        state.Enter();
        return state;
    }

    public TState Enter<TState, TPayload>(TPayload payload)
        where TState : IPayloadState<TPayload>
    {
        var state = ChangeState<TState>();
        state.Enter(payload);
        return state;
    }

    public TState Enter<TState, TPayload, TPayload2>(TPayload payload, TPayload2 payload2)
        where TState : IPayloadState<TPayload, TPayload2>
    {
        var state = ChangeState<TState>();
        state.Enter(payload, payload2);
        return state;
    }

    public TState Enter<TState, TPayload1, TPayload2, TPayload3>(TPayload1 payload, TPayload2 payload2, TPayload3 payload3)
        where TState : IPayloadState<TPayload1, TPayload2, TPayload3>
    {
        var state = ChangeState<TState>();
        state.Enter(payload, payload2, payload3);
        return state;
    }

    /// Ends the present step and returns another one without entering it.
    public TState ChangeState<TState>()
        where TState : IExitableState
    {
        // The old state ends before the next is made and entered, so its clean-up cannot undo what
        // the new one sets up. If the factory throws, no state is active.
        Exit();
        var state = GetState<TState>();
        _activeState = state;
        return state;
    }

    public TState GetState<TState>()
        where TState : IExitableState => factory.GetState<TState>();

    public void Exit() => Take()?.Exit();

    public void Interrupt() => Take()?.Interrupt();

    private IExitableState? Take()
    {
        // Cleared before the state's own Exit or Interrupt runs, so a second call finds null and
        // does nothing.
        var state = _activeState;
        _activeState = null;
        return state;
    }
}
