/*
 * Checks the order in which a state machine leaves, enters and updates states, and which
 * transition it picks. The Noted states and the OnEnterState listener write into one shared list,
 * so a single comparison shows the whole sequence.
 */
namespace Core.Tests;

public class StateMachineTests
{
    private readonly List<string> _calls = [];
    private readonly StateMachine _machine = new();

    [Fact]
    public void A_switch_leaves_enters_tells_and_updates_in_one_update()
    {
        var first = new Noted("first", _calls);
        var second = new Noted("second", _calls);
        _machine.AddTransition(first, new Transition(second, () => true));
        _machine.OnEnterState += state => _calls.Add($"told {state}");
        _machine.SetState(first);
        // This update reaches the active state but asks no transition, although one is ready. The
        // switch comes with OnUpdate, which then also updates the new state.
        _machine.OnLightUpdate();
        _machine.OnUpdate();

        Assert.Equal(["enter first", "told first", "light first", "exit first", "enter second", "told second", "update second"], _calls);
    }

    [Fact]
    public void The_first_ready_transition_wins_and_the_rest_is_not_asked()
    {
        var states = Enumerable.Range(0, 4).Select(i => new Noted($"{i}", _calls)).ToArray();
        // This transition throws when asked. Though it was added first, the ones that hold for any
        // state are asked before it, and the search ends at the one to state 3.
        _machine.AddTransition(states[0], new Transition(states[1], () => throw new InvalidOperationException("Asked too far.")));
        _machine.AddAnyTransition(new Transition(states[2], () => false));
        _machine.AddAnyTransition(new Transition(states[3], () => true));
        _machine.SetState(states[0]);
        _machine.OnUpdate();
        Assert.Same(states[3], _machine.ActiveState);

        _calls.Clear();
        // The transition to state 3 is still ready, but the machine is already there, so it
        // neither leaves nor enters again.
        _machine.OnUpdate();
        Assert.Equal(["update 3"], _calls);
    }

    [Fact]
    public void A_transition_added_to_the_active_state_counts_at_once()
    {
        var first = new ActionState();
        var second = new ActionState();
        Assert.Equal("active state not found", _machine.ToString());
        _machine.SetState(first);
        // The order matters: the transition is added after its state became active and must still
        // be found.
        _machine.AddTransition(first, new Transition(second, () => true));
        _machine.OnUpdate();
        Assert.Same(second, _machine.ActiveState);
        // The text is the short type name; the default ToString would include the namespace.
        Assert.Equal(nameof(ActionState), _machine.ToString());
    }

    private sealed class Noted(string name, List<string> calls) : IBaseState
    {
        public void Enter() => calls.Add($"enter {name}");

        public void Exit() => calls.Add($"exit {name}");

        public void OnUpdate() => calls.Add($"update {name}");

        public void OnLightUpdate() => calls.Add($"light {name}");

        public void OnFixedUpdate() => calls.Add($"fixed {name}");

        /// <summary>
        /// The "told" entries are made from this text.
        /// </summary>
        public override string ToString() => name;
    }
}
