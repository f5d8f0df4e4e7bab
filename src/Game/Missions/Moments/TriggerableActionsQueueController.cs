/*
 * Keeps a list of action types for each moment and creates the actions from the container when
 * that moment is triggered. TriggerAsync sorts them by priority and runs its own chain, which the
 * caller can await. TriggerAsyncAndForget puts them into one shared queue, which a single loop
 * empties. The two ways share only the registrations, so a chain and the queue may run at the same
 * time.
 */
namespace Korrin.Session;

public interface ITriggerableActionsQueueController
{
    /// Whether a run started by TriggerAsyncAndForget is in progress.
    bool IsRunningActions { get; }
    void RegisterAction<T>(TriggerableActionTriggerType triggerType)
        where T : class, ITriggerableAction;
    void ClearActions(TriggerableActionTriggerType triggerType);

    /// Runs the actions of a moment one after another, by their priority. The task never fails.
    Task TriggerAsync(TriggerableActionTriggerType triggerType);

    /// Queues the actions of a moment in the order of their registration, after those that are waiting already.
    void TriggerAsyncAndForget(TriggerableActionTriggerType triggerType);
}

/// Runs the actions of the game's moments. Every action is created anew for each moment.
public sealed class TriggerableActionsQueueController(Container container) : ITriggerableActionsQueueController
{
    private readonly Dictionary<TriggerableActionTriggerType, List<Type>> _actions = [];
    private readonly DelayedTriggerableActionsRunner _delayedActionsRunner = new();
    private readonly Queue<ITriggerableAction> _triggerableActionsForTrigger = [];

    public bool IsRunningActions { get; private set; }

    public void RegisterAction<T>(TriggerableActionTriggerType triggerType)
        where T : class, ITriggerableAction
    {
        if (!_actions.TryGetValue(triggerType, out var types))
            _actions[triggerType] = types = [];
        // Duplicates are kept: a type registered twice for a moment runs twice.
        types.Add(typeof(T));
    }

    /// <summary>
    /// Actions already created for the queue still run.
    /// </summary>
    public void ClearActions(TriggerableActionTriggerType triggerType) => _actions.GetValueOrDefault(triggerType)?.Clear();

    public async Task TriggerAsync(TriggerableActionTriggerType triggerType)
    {
        if (!HasActions(triggerType))
            return;
        CrashReportUtility.LeaveBreadcrumb("Trigger async action chain with type " + triggerType);
        try
        {
            // The sort is stable, so equal priorities keep the order of registration: 0, 5, 0 runs
            // as second, first, third.
            var actions = Build(triggerType).OrderByDescending(action => action.Priority).ToLookup(IsDelayed);
            // One try surrounds the whole chain, so a failure here also skips the remaining
            // actions, the delayed ones included.
            foreach (var action in actions[false])
                await action.Trigger();
            // Delayed actions start only after the others have finished, and the returned task
            // does not wait for them.
            foreach (var action in actions[true])
                _delayedActionsRunner.Run((IDelayedTriggerableAction)action).Forget();
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
        }
    }

    public void TriggerAsyncAndForget(TriggerableActionTriggerType triggerType)
    {
        if (!HasActions(triggerType))
            return;
        CrashReportUtility.LeaveBreadcrumb("Trigger action chain with type " + triggerType);
        // Creating the actions now, not at their turn, lets PlayCharacterWinAnimation count its 5
        // seconds from the moment itself. Priority and Delay play no part here.
        foreach (var action in Build(triggerType))
            _triggerableActionsForTrigger.Enqueue(action);
        if (!IsRunningActions)
            RunWaiting().Forget();
    }

    private static bool IsDelayed(ITriggerableAction action) =>
        action is IDelayedTriggerableAction delayed && delayed.Delay > TimeSpan.Zero;

    /// <summary>
    /// False also for a list that was cleared. Build relies on this check, as its lookup throws for
    /// an unregistered moment.
    /// </summary>
    private bool HasActions(TriggerableActionTriggerType triggerType) => _actions.GetValueOrDefault(triggerType) is { Count: > 0 };

    private List<ITriggerableAction> Build(TriggerableActionTriggerType triggerType) =>
        [.. _actions[triggerType].Select(type => (ITriggerableAction)container.Make(type))];

    private async Task RunWaiting()
    {
        // Set before the first await, so an action that triggers another moment only adds to the
        // queue and starts no second loop.
        IsRunningActions = true;
        while (_triggerableActionsForTrigger.TryDequeue(out var action))
        {
            try
            {
                await action.Trigger();
            }
            catch (Exception error)
            {
                // The actions after a failed one still run.
                DevLogs.LogException(error);
            }
        }
        IsRunningActions = false;
    }
}
