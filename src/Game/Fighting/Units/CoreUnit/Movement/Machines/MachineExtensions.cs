namespace Korrin.Units.CoreUnit;

/// Lets a machine be written as a table: for each state where it leads, and when. The first that holds is taken.
internal static class MachineExtensions
{
    /// Adds ways that lead there from every state. They are asked before its own.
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
