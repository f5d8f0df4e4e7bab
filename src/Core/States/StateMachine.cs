/*
 * Runs one state at a time, with a list of transitions for each state and one list that applies in
 * all of them. OnUpdate looks for a ready transition, lets SetState swap the states and then
 * updates the active one, so a state just entered is updated in the same call. The light and fixed
 * updates only pass the call on and look at no transitions. Until a first state is set, directly
 * or by an any-transition, updates reach no state.
 */
namespace DefaultUtils;

/// Holds one active state. Each full update takes the first transition that is ready, then updates the state.
public class StateMachine : IStateMachine
{
    private readonly List<ITransition> _anyTransitions = [];
    private readonly Dictionary<IBaseState, List<ITransition>> _transitions = [];
    /// <summary>
    /// Shared by the states without transitions, so nothing may be added to it.
    /// </summary>
    private readonly List<ITransition> _emptyList = [];
    private List<ITransition> _activeTransitions;

    public StateMachine() => _activeTransitions = _emptyList;

    public event Action<IBaseState>? OnEnterState;

    public IBaseState? ActiveState { get; private set; }

    public void AddTransition(IBaseState from, ITransition transition)
    {
        if (!_transitions.TryGetValue(from, out var list))
            _transitions[from] = list = [];
        list.Add(transition);
        // A state entered before it had transitions still uses the shared empty list, so its new
        // list must be put in place here.
        if (ReferenceEquals(from, ActiveState))
            _activeTransitions = list;
    }

    public void AddAnyTransition(ITransition transition) => _anyTransitions.Add(transition);

    /// Leaves the present state and enters this one. The same state again changes nothing.
    public void SetState(IBaseState state)
    {
        if (ReferenceEquals(state, ActiveState))
            return;
        ActiveState?.Exit();
        // The list and the active state are both replaced before Enter, so code that runs from
        // there already sees the new state.
        _activeTransitions = _transitions.GetValueOrDefault(state, _emptyList);
        ActiveState = state;
        state.Enter();
        OnEnterState?.Invoke(ActiveState);
    }

    public void OnUpdate()
    {
        if (GetActiveTransition() is { } transition)
            SetState(transition.To);
        ActiveState?.OnUpdate();
    }

    public void OnLightUpdate() => ActiveState?.OnLightUpdate();

    public void OnFixedUpdate() => ActiveState?.OnFixedUpdate();

    /// <summary>
    /// Within a list, the transition added first wins.
    /// </summary>
    public ITransition? GetActiveTransition() => FirstReady(_anyTransitions) ?? FirstReady(_activeTransitions);

    public override string ToString() => ActiveState?.GetType().Name ?? "active state not found";

    private static ITransition? FirstReady(List<ITransition> transitions)
    {
        for (var i = 0; i < transitions.Count; i++)
            if (transitions[i].IsActive)
                return transitions[i];
        return null;
    }
}
