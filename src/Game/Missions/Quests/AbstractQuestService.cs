namespace Korrin.Missions;

/// Runs one mission at a time, from its offer to its reward.
public interface IQuestService
{
    /// Raised with the mission's id, also for a mission that was skipped.
    event Action<string>? OnMissionCompleted;
    event Action? OnMissionCleared;
    string? LastCompletedMission { get; }

    /// The current stage's own values for reports about the mission, by name.
    IReadOnlyDictionary<string, object>? StageInfo { get; }

    /// Whether a mission is accepted and neither completed nor given up. This is saved with the game.
    bool HasAcceptedMission();
    Task WaitForAcceptMissionAsync(CancellationToken cancellationToken);
    Task PrepareAsync(CancellationToken cancellationToken);

    /// Runs the accepted mission. A cancelled run counts as failed and has to be restarted.
    Task<MissionResponse> StartAsync(CancellationToken cancellationToken);
    Task ClearAndDestroyAsync(bool forceClearEntities, MissionClearReason clearReason, CancellationToken cancellationToken);

    /// The next available mission of the chain.
    MissionDatabaseEntry? FindMissionForChain(MissionChainDatabaseEntry chain);
}

/// The services that all quests use.
public sealed record QuestServices(
    IMissionFactory MissionFactory,
    IMissionsAcceptorFactory AcceptorFactory,
    IGameplayActivityStorage GameplayActivityStorage,
    IContentService ContentService,
    IRandomSkillService RandomSkills,
    ISignalObserver SignalObserver,
    Deeds Deeds,
    IPerformanceTrackingMonitor Performance,
    ILastCollectedRewardStorage LastReward,
    MissionThanks Thanks
);

public abstract class AbstractQuestService<TDatabase>(
    GameplayActivityType activityType,
    TDatabase database,
    IMissionChainProgressService progress,
    QuestServices services
) : IQuestService
    where TDatabase : IMissionChainsDatabase, IPositionSetProvider
{
    /// Seconds until the chains are checked again when no mission was available.
    private const float LookAgain = 100;

    /// Seconds for which the mission's name is shown.
    private const float TitleSeconds = 3;

    /// The frame rates below which a frame of a mission counts as slow, and as very slow.
    private const int Slow = 30;
    private const int VerySlow = 26;

    private readonly IMissionsAcceptor<MissionChainId> _missionsAcceptor = services.AcceptorFactory.Create<MissionChainId>();
    private IMission? _currentMissionLoop;
    private bool _isPreparing;

    /// The token of the present run; null while there is none.
    private CancellationToken? _run;
    private MissionDatabaseEntry? _currentMissionDatabaseEntry;

    /// The mission that continues after a defeat. Its name is not shown again, and a character may be speaking already.
    private string? _goesOn;

    public event Action<string>? OnMissionCompleted;
    public event Action? OnMissionCleared;

    public string? LastCompletedMission { get; private set; }
    public IReadOnlyDictionary<string, object>? StageInfo => _currentMissionLoop?.StageInfo;

    protected IMissionChainProgressService Progress => progress;
    protected TDatabase Database => database;
    protected ISignalObserver SignalObserver => services.SignalObserver;
    protected MissionDatabaseEntry? CurrentEntry => _currentMissionDatabaseEntry;

    /// The frame rate data of the last or the present run.
    protected PerformanceTrackingData Pace => services.Performance.GetTracking(MissionId);
    private string MissionId => _currentMissionDatabaseEntry?.MissionConfig.MissionId.ToString() ?? "";
    protected bool IsMissionPrepared => _currentMissionLoop is not null;

    /// The index of the stage with which the accepted mission begins.
    protected virtual int FirstStage => 0;

    /// Whether the reward of the accepted mission is safe, however the run ends.
    public virtual bool IsEarned => false;

    public virtual bool HasAcceptedMission() => progress.AcceptedChain is not null;

    public virtual MissionDatabaseEntry? FindMissionForChain(MissionChainDatabaseEntry chain) =>
        chain.FindMissionFrom(progress.GetNextMissionNumber(chain.ChainId));

    public async Task WaitForAcceptMissionAsync(CancellationToken cancellationToken)
    {
        do
        {
            var offers = await WaitForOffers(cancellationToken);
            foreach (var offer in offers.Values)
                BeforeOffer(offer);
            _missionsAcceptor.SetPointProvider(database);
            var accepted = new MissionChainId(await _missionsAcceptor.WaitForAcceptanceAsync(offers, cancellationToken));
            progress.AcceptMission(accepted);
            AfterAccept(accepted);
            _goesOn = null;
        } while (!HasAcceptedMission());
        _currentMissionDatabaseEntry = GetAcceptedEntry();
    }

    public async Task PrepareAsync(CancellationToken cancellationToken)
    {
        if (!HasAcceptedMission())
            throw new InvalidOperationException("Can't prepare mission. Mission must be accepted");
        services.GameplayActivityStorage.SetState(activityType, true);
        _isPreparing = true;
        try
        {
            _currentMissionDatabaseEntry = GetAcceptedEntry();
            var first = FirstStage;
            // A mission that starts some stages earlier also counts them again. Otherwise the following stages would be counted as done.
            if (progress.GetAcceptedMissionProgress().StagesComplete != first)
                progress.ResetStageProgress(first);
            _currentMissionLoop = await services.MissionFactory.CreateAndPrepareAsync(
                activityType,
                _currentMissionDatabaseEntry.MissionConfig,
                first,
                cancellationToken
            );
        }
        catch
        {
            services.GameplayActivityStorage.SetState(activityType, false);
            throw;
        }
        finally
        {
            _isPreparing = false;
        }
        _currentMissionLoop.OnStageStart += StageStart;
        _currentMissionLoop.OnStageComplete += StageComplete;
        _currentMissionLoop.Earned += SecureReward;
        progress.SpawnMission();
    }

    public async Task<MissionResponse> StartAsync(CancellationToken cancellationToken)
    {
        MissionResponse response;
        _run = cancellationToken;
        services.SignalObserver.Fire(new StartMissionAnalyticsSignal());
        if (MissionId != _goesOn && _currentMissionDatabaseEntry?.MissionConfig.Title is { } title && !string.IsNullOrEmpty(title))
            services.SignalObserver.Fire(new ShowMissionInJournalSignal(title, TitleSeconds));
        services.Performance.StartTracking(MissionId, Slow, VerySlow);
        try
        {
            response = await _currentMissionLoop!.StartAsync(cancellationToken);
        }
        catch (OperationCanceledException)
        {
            response = MissionResponse.Fail(FailMissionStageReason.Restart);
        }
        finally
        {
            _run = null;
            services.Performance.StopTracking(MissionId);
            services.GameplayActivityStorage.SetState(activityType, false);
            services.SignalObserver.Fire(new StopInGameTrackingSignal());
        }
        if (IsEarned)
            response = MissionResponse.Complete;
        _goesOn = response.IsSuccess ? null : MissionId;
        services.SignalObserver.Fire(
            new StopMissionAnalyticsSignal(
                response.IsSuccess ? MissionState.CompleteWithSuccess : MissionState.CompleteWithFail,
                response.IsSuccess ? "" : $"{response.FailReason}"
            )
        );
        if (response.IsSuccess)
            MissionComplete();
        else
            MissionFailed(response.FailReason);
        return response;
    }

    public virtual async Task ClearAndDestroyAsync(
        bool forceClearEntities,
        MissionClearReason clearReason,
        CancellationToken cancellationToken
    )
    {
        await _missionsAcceptor.ClearAll(cancellationToken);
        OnMissionCleared?.Invoke();
        // A mission that is called off while it or its next stage is prepared finishes that first. Then it removes what it has created, and
        // the next run neither loses its hero to the old one nor ends with it.
        await Wait.While(() => _isPreparing || _run is { IsCancellationRequested: true });
        if (_currentMissionLoop is not { } mission)
            return;
        _currentMissionLoop = null;
        mission.OnStageStart -= StageStart;
        mission.OnStageComplete -= StageComplete;
        mission.Earned -= SecureReward;
        await mission.ClearAndDestroyAsync(forceClearEntities, clearReason, cancellationToken);
    }

    protected virtual void BeforeOffer(MissionDatabaseEntry mission) { }

    protected virtual void AfterAccept(MissionChainId chainId) { }

    protected virtual void StageComplete() { }

    /// Called when the player has done what the mission asks for, before its last words.
    protected virtual void SecureReward() { }

    protected virtual IReadOnlyList<IContent> GetReward(MissionDatabaseEntry mission) => mission.Reward.GetContent();

    /// Whether the mission is paid although the player was beaten after earning it.
    protected virtual bool IsAfterDefeat => false;

    protected virtual void BeforeReward(IMissionInfo mission) { }

    protected virtual void AfterReward() { }

    protected virtual void MissionFailed(FailMissionStageReason reason) => progress.FailMission();

    protected MissionDatabaseEntry GetAcceptedEntry() => database.GetNextMissionConfig(progress.GetAcceptedMissionProgress());

    protected virtual void Complete(string missionId, IReadOnlyList<IContent> reward)
    {
        services.LastReward.SetReward(reward);
        progress.CompleteMission(reward);
        LastCompletedMission = missionId;
        OnMissionCompleted?.Invoke(missionId);
    }

    private void StageStart()
    {
        if (_run is { IsCancellationRequested: true })
            return; // the stage ends at once, and the mission may be given up already
        services.GameplayActivityStorage.SetState(activityType, true);
        progress.StartStage();
    }

    protected void MissionComplete()
    {
        var entry = _currentMissionDatabaseEntry = GetAcceptedEntry();
        IContent[] reward = [.. GetReward(entry).Where(content => !services.ContentService.IsOwned(content)).Select(Draw)];
        var mission = new MissionInfo(
            activityType == GameplayActivityType.MainQuests ? MissionFamily.Campaign : MissionFamily.Side,
            entry.MissionConfig
        );
        BeforeReward(mission);
        services.Thanks.Say(entry.MissionConfig.Title, reward, IsAfterDefeat);
        Complete(MissionId, reward);
        services.Deeds.MissionCompleted(mission);
        AfterReward();
    }

    /// Draws a surprise before it is given, so that the thanks can say which skill it was.
    private IContent Draw(IContent content) =>
        content is CharacterRandomSkillContent && services.RandomSkills.GetRandomSkills(1) is [var skill, ..]
            ? new SkillContent(skill.Id, 1)
            : content;

    private async Task<Dictionary<MissionChainId, MissionDatabaseEntry>> WaitForOffers(CancellationToken cancellationToken)
    {
        while (true)
        {
            var offers = new Dictionary<MissionChainId, MissionDatabaseEntry>();
            foreach (var chain in database.GetAllChains())
                if (FindMissionForChain(chain) is { } mission)
                    offers.Add(chain.ChainId, mission);
            if (offers.Count > 0)
                return offers;

            var hasChanged = false;
            progress.OnUpdate += Hear;
            try
            {
                await Wait.Until(() => hasChanged, LookAgain).With(cancellationToken);
            }
            finally
            {
                progress.OnUpdate -= Hear;
            }
            void Hear() => hasChanged = true;
        }
    }
}
