namespace DefaultUtils;

/// Drives a machine that has no owner with updates of its own.
public static class StateMachineExtensions
{
    /// Updates the machine from the next frame on, until the answered lane is stopped.
    public static ICoroutineContainer StartUpdateOnly(this IStateMachine stateMachine)
    {
        var lane = new CoroutineContainer();
        lane.Start(UpdateStateMachine(stateMachine));
        return lane;
    }

    public static Routine UpdateStateMachine(this IStateMachine stateMachine)
    {
        while (true)
        {
            yield return Wait.Frame;
            stateMachine.OnUpdate();
        }
    }
}
