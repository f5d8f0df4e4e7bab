namespace DefaultUtils;

/// Holds one active state and switches by transitions.
public interface IStateMachine
{
    void AddTransition(IBaseState from, ITransition transition);

    /// Adds a transition that is checked in every state, before the state's own.
    void AddAnyTransition(ITransition transition);
    void OnUpdate();
    void OnLightUpdate();
    void OnFixedUpdate();
    void SetState(IBaseState state);
}
