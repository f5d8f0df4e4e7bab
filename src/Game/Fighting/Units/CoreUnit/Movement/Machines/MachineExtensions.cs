namespace Korrin.Units.CoreUnit;

/// Lets a state machine be written as a table: for each state the next states with their conditions. The first one that holds is used.
internal static class MachineExtensions
{
    /// Adds transitions from any state. They are checked before the transitions of the present state.
    public static void Always(this StateMachine machine, params ReadOnlySpan<(IBaseState To, Func<bool> When)> ways)
    {
        foreach (var (to, when) in ways)
            machine.AddAnyTransition(new Transition(to, when));
    }

    public static void From(this StateMachine machine, IBaseState state, params ReadOnlySpan<(IBaseState To, Func<bool> When)> ways)
    {
        foreach (var (to, when) in ways)
            machine.AddTransition(state, new Transition(to, when));
    }
}
