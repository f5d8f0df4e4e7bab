namespace Korrin.World;

/// Runs the actions of a thing or character: the idle actions repeatedly, and the interaction once when the player comes.
internal sealed class InteractionRun
{
    private CancellationTokenSource? _idle;
    private CancellationTokenSource? _interaction;
    private (IReadOnlyList<IInteractionAction> Actions, CancellationTokenSource Source, Task<bool> Done)? _begun;

    /// Repeats the idle actions until they are stopped.
    public Task Idle(IReadOnlyList<IInteractionAction> actions, CancellationToken ownerGone)
    {
        StopIdle();
        _idle = CancellationTokenSource.CreateLinkedTokenSource(ownerGone);
        return Play(actions, _idle.Token, loop: true);
    }

    /// Runs the interaction once. A second call with the same actions returns the task of the running one. Afterwards the caller has to
    /// start the idle actions again. The result is false if the interaction was broken off; an owner who is gone has finished it.
    public Task<bool> Interact(string name, IReadOnlyList<IInteractionAction> actions, CancellationToken ownerGone)
    {
        if (_begun is { Source.IsCancellationRequested: false, Done.IsCompleted: false } begun && begun.Actions == actions)
            return begun.Done;
        StopInteraction();
        StopIdle();
        var source = _interaction = CancellationTokenSource.CreateLinkedTokenSource(ownerGone);
        var done = PlayAndReport(name, actions, source.Token, ownerGone);
        _begun = (actions, source, done);
        return done;
    }

    /// Runs actions once, without reporting them.
    public Task Once(IReadOnlyList<IInteractionAction> actions, CancellationToken ownerGone)
    {
        StopInteraction();
        _interaction = CancellationTokenSource.CreateLinkedTokenSource(ownerGone);
        return Play(actions, _interaction.Token, loop: false);
    }

    public void StopIdle() => _idle?.Cancel();

    public void StopInteraction() => _interaction?.Cancel();

    private static async Task<bool> PlayAndReport(
        string name,
        IReadOnlyList<IInteractionAction> actions,
        CancellationToken token,
        CancellationToken ownerGone
    )
    {
        var fields = new Dictionary<string, object?> { ["InteractableObjectName"] = name };
        Analytics.SendAttributionEvent(AnalyticEvent.ChatStarted, fields);
        var isFinished = await Play(actions, token, loop: false);
        Analytics.SendAttributionEvent(AnalyticEvent.ChatFinished, fields);
        return isFinished || ownerGone.IsCancellationRequested;
    }

    /// Runs the actions one after the other. Returns false if they were broken off, which is no error.
    private static async Task<bool> Play(IReadOnlyList<IInteractionAction> actions, CancellationToken token, bool loop)
    {
        try
        {
            do
            {
                using var taken = new Taken();
                foreach (var action in actions)
                {
                    token.ThrowIfCancellationRequested();
                    taken.Note(action);
                    await action.Invoke(token);
                }
                // Idle actions that take no time must not block the game: each round lasts at least one frame.
                if (loop)
                    await Wait.Frame.With(token);
            } while (loop && actions.Count > 0);
            return true;
        }
        catch (OperationCanceledException)
        {
            return false;
        }
    }
}
