/*
 * Builds one run of a mission from its configuration and drives it stage by stage. The factory
 * hands over a Mission that is ready to start; StartAsync then plays the current stage and, after
 * a success, prepares the next, until the last one succeeds or one is lost. ClearAndDestroyAsync
 * undoes the run, also when the preparation has failed. PrepareAsync and ClearAndDestroyAsync
 * share the factory's semaphore, so missions from one factory go through them one after another,
 * while StartAsync runs without it.
 */
namespace Korrin.Missions;

public sealed class MissionFactory(
    IMissionStageFactory stageFactory,
    IMissionEntityFactory entityFactory,
    IMissionActionFactory actionFactory,
    MissionCast cast,
    IFadePopupService fade
) : IMissionFactory
{
    /// Allows only one preparation or clearing at a time.
    private readonly SemaphoreSlim _gate = new(1);

    /// <summary>
    /// Once the mission object exists, an error or a cancellation clears it before the exception
    /// goes on, so the caller has to clear only a mission that it has received.
    /// </summary>
    public async Task<IMission> CreateAndPrepareAsync(
        GameplayActivityType activityType,
        MissionConfig config,
        int stagesComplete,
        CancellationToken cancellationToken
    )
    {
        cast.Dress(config);
        var mission = new Mission(
            activityType,
            config,
            stageFactory,
            new MissionEntityLifetimeManager(entityFactory, config.Entity, config.Stages.Count, config),
            new()
            {
                RevertableActions = actionFactory.Create(config.Events.Revertable, config),
                PrepareActions = actionFactory.Create(config.Events.OnPrepare, config),
                ClearActions = actionFactory.Create(config.Events.OnClear, config),
            },
            _gate,
            fade
        );
        try
        {
            await mission.PrepareAsync(stagesComplete, cancellationToken);
            cancellationToken.ThrowIfCancellationRequested(); // some stages finish their preparation all the same
            return mission;
        }
        catch
        {
            // PrepareAsync has released the gate by now, so the clearing can take it. The given
            // token may already be cancelled and would stop the clearing as well, hence the
            // default one.
            await mission.ClearAndDestroyAsync(true, MissionClearReason.Fail, default);
            throw;
        }
    }
}

/// The actions of the mission itself, besides those of its stages.
public sealed record MissionActionStorage
{
    /// <summary>
    /// Invoked before everything else in the preparation, and reverted in the opposite order while
    /// clearing.
    /// </summary>
    public required IReadOnlyList<IRevertableAction> RevertableActions { get; init; }
    public required IReadOnlyList<IMissionAction> PrepareActions { get; init; }
    /// <summary>
    /// Run as the last step of the clearing, also after a preparation that failed halfway.
    /// </summary>
    public required IReadOnlyList<IMissionAction> ClearActions { get; init; }
}

public sealed class Mission(
    GameplayActivityType activityType,
    MissionConfig config,
    IMissionStageFactory stageFactory,
    IMissionEntityLifetimeManager entityLifetimeManager,
    MissionActionStorage actions,
    SemaphoreSlim gate,
    IFadePopupService fade
) : IMission
{
    /// <summary>
    /// Holds the stages from _startStageIndex on: with a start at 2, the first entry was made from
    /// config.Stages[2].
    /// </summary>
    private readonly List<IMissionStage> _stages = [];
    private readonly Stack<IRevertableAction> _applied = [];

    /// The index of the first stage that is played, and the number of completed stages.
    private int _startStageIndex;
    private int _stagesDone;

    public event Action? OnStageStart;
    public event Action? OnStageComplete;
    public event Action<SubStageAnalyticData>? OnSubStageComplete;
    public event Action<IMetaDataEvent>? OnStageMetaDataEvent;
    public event Action? Earned;

    public IMissionStateInfo StateInfo { get; } = new MissionStateInfo(config.MissionId.ToString()!);
    public Vector3 Position => CurrentStage.StagePosition;
    /// <summary>
    /// Null until the preparation has created a stage; Position has no such guard and needs one.
    /// </summary>
    public IReadOnlyDictionary<string, object>? StageInfo => _stagesDone < _stages.Count ? CurrentStage.ExtraCompleteInfo : null;

    private IMissionStage CurrentStage => _stages[_stagesDone];
    /// <summary>
    /// The index in config.Stages, not in _stages: a start at 2 with one stage done gives 3.
    /// </summary>
    private int CurrentStageIndex => _startStageIndex + _stagesDone;

    public Task PrepareAsync(int startStageIndex, CancellationToken cancellationToken) =>
        Alone(
            async () =>
            {
                _startStageIndex = startStageIndex;
                foreach (var action in actions.RevertableActions)
                {
                    action.Invoke();
                    // Pushed after the call, so an action that throws is not reverted later.
                    _applied.Push(action);
                }
                await actions.PrepareActions.InvokeAll();
                // The remaining stages are all created now, but only the first is prepared below.
                // StartAsync prepares each later one when the stage before it has succeeded.
                foreach (var stageConfig in config.Stages.Skip(startStageIndex))
                {
                    var stage = await stageFactory.CreateAsync(
                        activityType,
                        stageConfig,
                        entityLifetimeManager.Provider,
                        config,
                        cancellationToken
                    );
                    stage.OnSubStageComplete += ForwardSubStage;
                    stage.OnSubStageMetaDataEvent += ForwardMetaData;
                    stage.OnDeedDone += DeedDone;
                    _stages.Add(stage);
                }
                await EnterStage(cancellationToken);
            },
            cancellationToken
        );

    public async Task<MissionResponse> StartAsync(CancellationToken cancellationToken)
    {
        // Each pass plays the current stage once. Besides the returns, an exception ends the loop,
        // such as the one that AbstractMissionStage throws when it is cancelled.
        while (true)
        {
            OnStageStart?.Invoke();
            switch (await CurrentStage.PlayAsync(cancellationToken))
            {
                case MissionStageProgressResponse.Success:
                    "Mission".LogWithCategory("Success complete stage " + CurrentStage);
                    // Has to come before _stagesDone grows, while CurrentStageIndex still names
                    // the stage that was just played.
                    await entityLifetimeManager.CompleteStageAsync(CurrentStageIndex, cancellationToken);
                    // The last stage does not raise _stagesDone, so CurrentStage stays valid for
                    // Position and StageInfo after the mission is complete.
                    var isLast = _stagesDone + 1 == _stages.Count;
                    if (!isLast)
                        _stagesDone++;
                    // Reports the completed stages counted from the start of the configuration.
                    // With three stages and a start at 0 it sends 1, 2 and 3; for the last,
                    // _stagesDone is still 2 and the extra 1 makes up for it.
                    Analytics.StageCompleted(
                        activityType.ToString().TrimEnd('s'),
                        StateInfo.Id,
                        _startStageIndex + _stagesDone + (isLast ? 1 : 0)
                    );
                    OnStageComplete?.Invoke();
                    if (isLast)
                        return MissionResponse.Complete;
                    SecureReward(CurrentStageIndex);
                    await EnterStage(cancellationToken);
                    break;
                // The player continues: the same stage is played again without a new preparation,
                // and OnStageStart is raised again. If the answer is no, the guard fails and the
                // next case ends the mission.
                case MissionStageProgressResponse.Failed
                    when await CurrentStage.WaitForContinueAsync(cancellationToken) == ContinueMissionStageResponse.Success:
                    break;
                case MissionStageProgressResponse.Failed or MissionStageProgressResponse.FailedCompletely:
                    await entityLifetimeManager.FailStageAsync(CurrentStageIndex, cancellationToken);
                    return MissionResponse.Fail(FindFailReason());
            }
        }
    }

    public Task ClearAndDestroyAsync(bool forceClearEntities, MissionClearReason clearReason, CancellationToken cancellationToken) =>
        Alone(
            async () =>
            {
                // Needed when a run is broken off. After a run that came to its end, StartAsync
                // has already told the entity manager how the stage ended.
                if (forceClearEntities)
                    await Try(() => entityLifetimeManager.ForceClearAsync(cancellationToken));
                foreach (var stage in _stages)
                {
                    // The handlers are removed first, so that nothing a stage raises while it is
                    // destroyed reaches the mission's listeners.
                    stage.OnSubStageComplete -= ForwardSubStage;
                    stage.OnSubStageMetaDataEvent -= ForwardMetaData;
                    stage.OnDeedDone -= DeedDone;
                    await Try(() => stageFactory.DestroyAsync(stage, clearReason, cancellationToken));
                }
                while (_applied.TryPop(out var action))
                    await Try(async () => action.Revert());
                fade.SetMissionDarkAsync(false, 0, config).Forget(); // the mission may have been ended while the screen was dark
                await actions.ClearActions.InvokeAll();
            },
            cancellationToken
        );

    /// <summary>
    /// Despite its name the parameter counts from 1, as StageAt explains.
    /// </summary>
    public IReadOnlyDictionary<string, object>? GetExtraFailInfo(int stageIndex) => StageAt(stageIndex).ExtraFailInfo;

    public IReadOnlyDictionary<string, object>? GetExtraCompleteInfo(int stageIndex) => StageAt(stageIndex).ExtraCompleteInfo;

    /// Runs a step of the clearing. After an error the following steps still have to be done.
    private static async Task Try(Func<Task> step)
    {
        // A cancellation is not caught here, so it ends the whole clearing and not just this step.
        try
        {
            await step();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            DevLogs.LogException(error);
        }
    }

    /// <summary>
    /// Runs the work while holding the gate, which it tries once per frame without blocking the
    /// thread. The gate does not know its owner: work that called Alone again would wait for itself
    /// forever.
    /// </summary>
    private async Task Alone(Func<Task> work, CancellationToken cancellationToken)
    {
        while (!gate.Wait(0, CancellationToken.None))
            await Wait.Frame.With(cancellationToken);
        // The waiting stays outside this block, so a caller that is cancelled while waiting does
        // not release a gate it never got.
        try
        {
            await work();
        }
        finally
        {
            gate.Release();
        }
    }

    /// <summary>
    /// The entity manager finishes entering the stage before the stage's own preparation begins.
    /// </summary>
    private async Task EnterStage(CancellationToken cancellationToken)
    {
        await entityLifetimeManager.EnterStageAsync(CurrentStageIndex, cancellationToken);
        await CurrentStage.PrepareAsync(cancellationToken);
    }

    private FailMissionStageReason FindFailReason()
    {
        // Only the first reason counts; without one the answer is Restart.
        foreach (var reason in CurrentStage.GetFailReasons())
            return reason;
        DevLogs.LogWarning("FailReason not exist");
        return FailMissionStageReason.Restart;
    }

    /// <summary>
    /// Takes a number that counts from 1 within this run and limits it to the existing stages: with
    /// three stages, 0 and 1 give the first, 3 and 7 the last. There must be at least one stage.
    /// </summary>
    private IMissionStage StageAt(int stageNumber) => _stages[Math.Clamp(stageNumber - 1, 0, _stages.Count - 1)];

    private void ForwardSubStage(SubStageAnalyticData data) => OnSubStageComplete?.Invoke(data);

    private void ForwardMetaData(IMetaDataEvent metaData) => OnStageMetaDataEvent?.Invoke(metaData);

    /// <summary>
    /// The current stage is still being played but asks nothing more, so the check begins with the
    /// one after it.
    /// </summary>
    private void DeedDone() => SecureReward(CurrentStageIndex + 1);

    /// The mission is earned if the player has nothing to do from that stage on.
    private void SecureReward(int next)
    {
        // With no stages left, All is true, so a deed done in the last stage earns the mission.
        // Earned can be raised more than once in a run, for example by DeedDone and again when
        // that stage succeeds.
        if (config.Stages.Skip(next).All(stage => stage.AsksNothing))
            Earned?.Invoke();
    }
}
