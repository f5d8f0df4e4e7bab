namespace DefaultUtils;

/// Updates a machine that has no owner to do so.
public static class StateMachineExtensions
{
    /// Updates the machine from the next frame on, until the returned container is stopped.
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
