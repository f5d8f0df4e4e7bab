/*
 * Runs one mission again and again, with a fresh IMission for each run, and passes that run's
 * events on to lasting listeners. RestartAsync ends and clears the old run, prepares a new one
 * from stage 0 and stays with it to its end. A run is broken off in two steps: EndRun cancels it
 * and waits until it has let go of its token source, then ClearCurrent clears the mission it left
 * behind. The flags cover the moments when there is no current mission but a restart or
 * preparation is under way.
 */
namespace Korrin.Missions;

/// A mission that can be run repeatedly.
public interface IMissionWrapper : IMissionEvents
{
    event Action<MissionResponse>? OnResponseHandled;
    MissionId Id { get; }
    bool IsRunning { get; }
    int StagesComplete { get; }

    /// The place of the first stage; null if it has none.
    PositionConfig? Position { get; }

    /// Runs the mission from its first stage. The task ends with the run.
    Task RestartAsync(Action? onBeforeStart = null);
    Task ClearAsync(MissionClearReason reason);
    Task ClearAsync(FailMissionStageReason reason);
    IReadOnlyDictionary<string, object>? GetExtraFailInfo(int stageIndex);
    IReadOnlyDictionary<string, object>? GetExtraCompleteInfo(int stageIndex);
}

public interface IMissionWrapperFactory
{
    IMissionWrapper CreateMission(GameplayActivityType activityType, MissionConfig config);
}

public sealed class MissionWrapperFactory(IMissionFactory missionFactory) : IMissionWrapperFactory
{
    public IMissionWrapper CreateMission(GameplayActivityType activityType, MissionConfig config) =>
        new MissionWrapper(activityType, missionFactory, config);
}

public sealed class MissionWrapper(GameplayActivityType activityType, IMissionFactory missionFactory, MissionConfig config)
    : IMissionWrapper
{
    private IMission? _currentMissionLoop;

    /// Cancels the present run; null while there is none. A new run cancels the old one and waits for its end.
    private CancellationTokenSource? _restartTokenSource;
    /// <summary>
    /// True only while RestartAsync removes the old run. Further restarts are ignored meanwhile,
    /// and ClearAsync waits for it to become false.
    /// </summary>
    private bool _restartInProgress;

    /// Whether the mission was cleared while a restart was still clearing the run before: then no new run starts.
    private bool _isCalledOff;
    /// <summary>
    /// IsRunning is still false during the preparation, so ClearAsync needs this flag to know that
    /// there is something to cancel.
    /// </summary>
    private bool _isPreparing;

    public event Action? OnStageStart;
    public event Action? OnStageComplete;
    public event Action<SubStageAnalyticData>? OnSubStageComplete;
    public event Action<IMetaDataEvent>? OnStageMetaDataEvent;
    public event Action? Earned;
    public event Action<MissionResponse>? OnResponseHandled;

    public MissionId Id => config.MissionId;
    public bool IsRunning => _currentMissionLoop is not null;
    public int StagesComplete { get; private set; }
    public PositionConfig? Position => config.Stages is [var first, ..] ? config.GetPositionConfig(first.PositionId) : null;

    public async Task RestartAsync(Action? onBeforeStart)
    {
        if (_restartInProgress)
            return;
        StagesComplete = 0;
        _restartInProgress = true;
        _isCalledOff = false;
        try
        {
            // The order matters: the old run must have stopped using its mission before that is
            // cleared.
            await EndRun();
            await ClearCurrent(true, MissionClearReason.Restart);
        }
        finally
        {
            _restartInProgress = false;
        }
        if (_isCalledOff)
            return;

        var source = _restartTokenSource = new();
        try
        {
            _isPreparing = true;
            // The field is set only when the preparation has succeeded. After an error or a
            // cancellation the factory has cleared the mission itself, and the field stays null.
            _currentMissionLoop = await missionFactory.CreateAndPrepareAsync(activityType, config, 0, source.Token);
            _isPreparing = false;
            // The cancellation may arrive just as the preparation ends. The mission is then in the
            // field, and whoever cancelled clears it after EndRun.
            if (source.IsCancellationRequested)
                return;
            Follow(_currentMissionLoop);
            // Called when the mission is prepared but its first stage has not begun; a restart
            // that is ignored, called off or cancelled before this point does not call it.
            onBeforeStart?.Invoke();
            await RunToEnd(_currentMissionLoop, source.Token);
        }
        catch (OperationCanceledException) when (source.IsCancellationRequested)
        {
            // The code that cancelled the run also clears the mission, if there is one yet.
        }
        finally
        {
            source.Dispose();
            // This is the signal for which EndRun waits, so it has to be given however the run
            // ends.
            _restartTokenSource = null;
            _isPreparing = false;
        }
    }

    public async Task ClearAsync(MissionClearReason reason)
    {
        // Set before waiting, so that a restart which is still clearing sees it and stops before
        // it creates a new mission.
        _isCalledOff = true;
        await Wait.While(() => _restartInProgress);
        if (!IsRunning && !_isPreparing)
            return;
        await EndRun();
        await ClearCurrent(true, reason);
    }

    /// <summary>
    /// Reports the failure before the clearing, while listeners can still ask for the extra info. A
    /// mission that is only being prepared is cleared without a response.
    /// </summary>
    public Task ClearAsync(FailMissionStageReason reason)
    {
        if (IsRunning)
            OnResponseHandled?.Invoke(MissionResponse.Fail(reason));
        return ClearAsync(MissionClearReason.Fail);
    }

    /// <summary>
    /// Needs a current mission, so it can be called from OnResponseHandled but not after the
    /// clearing has begun. The number counts from 1.
    /// </summary>
    public IReadOnlyDictionary<string, object>? GetExtraFailInfo(int stageIndex) => _currentMissionLoop!.GetExtraFailInfo(stageIndex);

    public IReadOnlyDictionary<string, object>? GetExtraCompleteInfo(int stageIndex) =>
        _currentMissionLoop!.GetExtraCompleteInfo(stageIndex);

    private async Task RunToEnd(IMission mission, CancellationToken token)
    {
        var response = await mission.StartAsync(token);
        // Comes before the clearing, which drops the mission that listeners may want to ask about.
        OnResponseHandled?.Invoke(response);
        await ClearCurrent(false, response.IsSuccess ? MissionClearReason.Complete : MissionClearReason.Fail);
    }

    private async Task EndRun()
    {
        if (_restartTokenSource is not { } run)
            return;
        run.TryCancel();
        // Compares with the run that was cancelled, not with null. It also waits for a run that
        // has finished playing but is still clearing its mission.
        await Wait.While(() => _restartTokenSource == run);
    }

    private async Task ClearCurrent(bool forceClearEntities, MissionClearReason reason)
    {
        if (_currentMissionLoop is not { } mission)
            return;
        // Emptied before the first await, so that a second call meanwhile finds nothing and the
        // mission is not cleared twice.
        _currentMissionLoop = null;
        Leave(mission);
        // The run's own token may be cancelled by now, so the clearing gets the default one.
        await mission.ClearAndDestroyAsync(forceClearEntities, reason, default);
    }

    private void Follow(IMission mission)
    {
        mission.OnStageStart += StartStage;
        mission.OnStageComplete += CompleteStage;
        mission.OnSubStageComplete += CompleteSubStage;
        mission.OnStageMetaDataEvent += TellMetaData;
        mission.Earned += TellEarned;
    }

    private void Leave(IMission mission)
    {
        mission.OnStageStart -= StartStage;
        mission.OnStageComplete -= CompleteStage;
        mission.OnSubStageComplete -= CompleteSubStage;
        mission.OnStageMetaDataEvent -= TellMetaData;
        mission.Earned -= TellEarned;
    }

    private void StartStage() => OnStageStart?.Invoke();

    private void CompleteSubStage(SubStageAnalyticData data) => OnSubStageComplete?.Invoke(data);

    private void TellMetaData(IMetaDataEvent metaData) => OnStageMetaDataEvent?.Invoke(metaData);

    private void TellEarned() => Earned?.Invoke();

    private void CompleteStage()
    {
        // Counted before the event is raised, so that listeners read the new number.
        StagesComplete++;
        OnStageComplete?.Invoke();
    }
}
