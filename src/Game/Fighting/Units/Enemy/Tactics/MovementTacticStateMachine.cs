namespace Korrin.Units;

/// Plays one tactic at a time.
public interface IMovementTacticStateMachine
{
    IMovementTactic? CurrentTactic { get; }

    /// Whether the tactic is over; also true without one.
    bool CurrentStateComplete { get; }

    /// Starts a tactic. The same tactic starts again.
    void SetState(IMovementTactic? tactic);
    void OnUpdate();
    void OnLightUpdate();
}

public sealed class MovementTacticStateMachine : IMovementTacticStateMachine
{
    public IMovementTactic? CurrentTactic { get; private set; }
    public bool CurrentStateComplete => CurrentTactic?.IsComplete ?? true;

    public void SetState(IMovementTactic? tactic)
    {
        CurrentTactic?.Exit();
        CurrentTactic = tactic;
        tactic?.Enter();
    }

    public void OnUpdate() => CurrentTactic?.OnUpdate();

    public void OnLightUpdate() => CurrentTactic?.OnLightUpdate();
}
