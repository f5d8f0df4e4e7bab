/*
 * Decides when encounters start, runs one at a time and settles its end. EncountersController
 * starts the spawn loop and passes on story missions and restarts as failures, while the
 * availability resolver supplies the flag that the loop reads. After a delay the loop begins the
 * nearest encounter whenever none is current. The instance then drives itself and reports by
 * EncounterStatusChangedSignal, on which EncountersService pays, bans and clears.
 * _currentEncounter ties this together: Begin sets it, DestroyCurrentMissionAsync empties it, and
 * until then no other can begin.
 */
using R3;

namespace Korrin.Missions;

public interface IEncountersService
{
    event Action<IMissionInfo>? OnEncounterCompleted;
    MissionId? CurrentEncounterId { get; }

    /// Allows encounters to start. The first one comes after a delay; a new call starts the delay again.
    void StartSpawnProcess();
    Task StopSpawnProcessAsync();
    void FailCurrentMission(EncounterFailReason reason);
    Task DestroyCurrentMissionAsync(MissionClearReason clearReason);
}

/// Starts an encounter near the player from time to time, one at a time.
public sealed class EncountersService(
    IEncounterMissionConfiguration settings,
    IClosestEncounterConfigProvider closest,
    ISignalBus signalBus,
    IEncounterProgressService progress,
    IPointsOfInterestStorage pointsOfInterest,
    IGameplayActivityStorage activities,
    IMissionWrapperFactory missions,
    IEncountersConfigurationSet configurations,
    IPlayerProvider playerProvider,
    IActivityAvailabilityResolver availability,
    IUiNotificationService notifications,
    WorldLootParticlesConfig crumbs
) : IEncountersService, INeedInitialize, IDisposable
{
    private const int CrumbsOfReward = 5;

    private IEncounterInstance? _currentEncounter;
    /// <summary>
    /// Place of the latest kill or rescue reported by the current encounter; while it is null, no
    /// loot is dropped.
    /// </summary>
    private Vector3? _rewardFrom;
    /// <summary>
    /// Keeps the reward to one payment, since Pay is called both on Earned and on completion.
    /// </summary>
    private bool _isPaid;
    private IPointOfInterest? _pointOfInterest;
    /// <summary>
    /// Belongs to the latest spawn loop; cancelling it ends that loop.
    /// </summary>
    private CancellationTokenSource? _spawning;
    private IDisposable? _availabilityListener;
    private bool _isSpawnAvailable;
    /// <summary>
    /// Read only by SecondsToNext. The loop waits on its own timer, so changing this value would
    /// not move the next start.
    /// </summary>
    private double _nextSpawn;

    public event Action<IMissionInfo>? OnEncounterCompleted;
    public MissionId? CurrentEncounterId => _currentEncounter?.Id;

    /// Seconds until the next encounter may start.
    public float SecondsToNext => Math.Max((float)(_nextSpawn - Clock.Now), 0);

    /// Metres that the player can still move away from the encounter before it is skipped; null while there is none, or while the player
    /// takes part.
    public float? MetresToSkip =>
        _currentEncounter is { Status: EncounterStatus.Active } encounter && playerProvider.Unit is { } player
            ? settings.GetEncounterInfo(MissionType.Fight).EncounterSkipDistance
                - Vector3.Distance(player.Body.Position, encounter.MissionCenterPoint.Position)
            : null;

    public void Initialize()
    {
        signalBus.Subscribe<EncounterStatusChangedSignal>(OnEncounterStatusChanged);
        // Only stores the flag, which the loop reads each frame. It is false until the first
        // report, so nothing starts before that.
        _availabilityListener = availability.SubscribeOnAvailabilityChanged(
            GameplayActivityType.Encounter,
            isAvailable => _isSpawnAvailable = isAvailable
        );
    }

    public void Dispose()
    {
        signalBus.Unsubscribe<EncounterStatusChangedSignal>(OnEncounterStatusChanged);
        _availabilityListener?.Dispose();
        _spawning?.Cancel();
    }

    public void StartSpawnProcess()
    {
        // Ends the earlier loop, so that two do not run side by side, each with its own delay.
        _spawning?.Cancel();
        _spawning = new();
        Spawn(_spawning.Token).Forget();
    }

    public Task StopSpawnProcessAsync()
    {
        // Comes before the cancelling: an encounter already earned turns to Complete here, whose
        // handler starts a new loop, and the cancel below must stop that one too.
        FailCurrentMission(EncounterFailReason.CampaignMissionConflict);
        _spawning?.Cancel();
        return DestroyCurrentMissionAsync(MissionClearReason.Restart);
    }

    public void FailCurrentMission(EncounterFailReason reason) => _currentEncounter?.Fail(reason);

    /// Ends an encounter as if the player had won.
    public void ForceCompleteEncounter()
    {
        if (_currentEncounter is { Status: <= EncounterStatus.Accept } encounter)
            encounter.Complete();
    }

    /// <summary>
    /// Can run twice for one encounter, for example from the status handler and from
    /// StopSpawnProcessAsync, so it keeps its own reference across the waits.
    /// </summary>
    public async Task DestroyCurrentMissionAsync(MissionClearReason clearReason)
    {
        if (_currentEncounter is not { } encounter)
            return;
        pointsOfInterest.Remove(_pointOfInterest);
        await encounter.Clear(clearReason);
        await Wait.Frame; // in this frame another activity may still forbid the next encounter
        // During the waits another call may have emptied the field, and the loop may even have
        // begun a new encounter. That one must not be released here.
        if (_currentEncounter != encounter)
            return;
        _currentEncounter = null;
        // Comes after the clearing, so the activity counts as running until the encounter is gone.
        activities.SetState(GameplayActivityType.Encounter, false);
    }

    private async Task Spawn(CancellationToken token)
    {
        _nextSpawn = Clock.Now + settings.NewEncounterTimer;
        await Wait.Seconds(settings.NewEncounterTimer).With(token);
        var isMissed = false;
        while (true)
        {
            // Checked anew each frame, so a start that is barred now happens as soon as the bar
            // falls. After a skip or a failure the same loop goes on without a new delay.
            if (_currentEncounter is null && _isSpawnAvailable && playerProvider.Unit is { } player)
            {
                var isFound = closest.TryFindClosestEncounterConfig(player.Body.Position, out var entry);
                if (isFound)
                    Begin(entry!);
                else if (!isMissed)
                    Analytics.EncounterPointNotFound(); // reported only once until an encounter is found again
                // Changes only when a search was made; frames in which none was allowed leave it
                // alone.
                isMissed = !isFound;
            }
            await Wait.Frame.With(token);
        }
    }

    private void Begin(EncounterDatabaseEntry entry)
    {
        var center = configurations.Get(entry.MissionCenterPointId);
        _currentEncounter = new EncounterInstance(
            entry,
            missions.CreateMission(GameplayActivityType.Encounter, entry.MissionConfig),
            center,
            settings.GetEncounterInfo(MissionType.Fight),
            signalBus,
            playerProvider,
            notifications
        );
        // Forgets the place of the previous encounter, or this one could drop its loot there.
        _rewardFrom = null;
        _currentEncounter.LastEnemyKilled += place => _rewardFrom = place;
        _currentEncounter.UnitSaved += place => _rewardFrom = place;
        _isPaid = false;
        _currentEncounter.Earned += Pay;
        activities.SetState(GameplayActivityType.Encounter, true);
        // Kept in a field because DestroyCurrentMissionAsync must remove this very point again.
        pointsOfInterest.Add(
            _pointOfInterest = new MissionPointOfInterest(
                new PointOfInterestStaticPositionProvider(center.Position),
                IndicatorType.Encounter,
                showBeacon: false,
                showIndicator: false
            )
        );
    }

    /// Pays once: as soon as the reward is earned, because the player may quit before the end.
    private void Pay()
    {
        if (_isPaid || _currentEncounter is not { } won)
            return;
        // Set before the reward is handed over, so that a call arriving meanwhile cannot pay
        // again.
        _isPaid = true;
        progress.CompleteEncounter(won.GetReward());
    }

    /// Drops a part of the reward at the place where the last enemy fell, or at the character who was saved.
    private void ShowReward(IReadOnlyList<IContent> reward)
    {
        if (_rewardFrom is not { } place)
            return;
        // Contents other than resources are paid but not dropped here.
        foreach (var content in reward)
            if (content is ResourceContent { Resource: { } resource })
                SpawnLootManager.SpawnResource(crumbs, resource, CrumbsOfReward, place);
    }

    private void OnEncounterStatusChanged(EncounterStatusChangedSignal signal)
    {
        // Initialize and Accept need nothing here. The endings act only while there is a current
        // encounter.
        switch (signal.Status)
        {
            case EncounterStatus.Active:
                progress.ActivateEncounter();
                break;
            case EncounterStatus.Skip or EncounterStatus.Fail when _currentEncounter is { } left:
                if (signal.Status == EncounterStatus.Skip)
                    closest.BanAfterSkip(left.Id); // not after a lost encounter: the player may try it again
                DestroyCurrentMissionAsync(MissionClearReason.Fail).Forget();
                break;
            case EncounterStatus.Complete when _currentEncounter is { } won:
                // The ban is set before the loop starts again, so that the next search already
                // passes over this encounter.
                closest.BanAfterComplete(won.Id);
                // Does nothing if Earned has already paid. It is needed for
                // ForceCompleteEncounter, which completes without raising Earned.
                Pay();
                ShowReward(won.GetReward());
                signalBus.Fire(ThanksToast.For(won.Title, "attack", won.GetReward()));
                OnEncounterCompleted?.Invoke(won.Info);
                DestroyCurrentMissionAsync(MissionClearReason.Complete).Forget();
                // Begins the delay anew, so NewEncounterTimer must pass after a win before another
                // encounter.
                StartSpawnProcess();
                break;
        }
    }
}

/// Allows encounters only while no other activity is running, and only from a certain point of the story on.
public sealed class EncountersAvailabilityResolver : PollingAvailabilityResolver
{
    private static readonly GameplayActivityType[] Others =
    [
        GameplayActivityType.MainQuests,
        GameplayActivityType.SideQuests,
        GameplayActivityType.MiniGame,
    ];

    /// <summary>
    /// The level in the settings is included: with 5, encounters are allowed from level 5 on. The
    /// activities are passed as an argument because the static lambda cannot capture them.
    /// </summary>
    public EncountersAvailabilityResolver(
        IFreePlayStatusProvider freePlay,
        IGameplayActivityProvider activities,
        ICampaignLevelProvider campaignLevelProvider,
        IEncounterMissionConfiguration settings
    ) =>
        Watch(() =>
            freePlay.IsFreePlay
            && campaignLevelProvider.CurrentLevel >= settings.SpawnEncountersStartingFromLevel
            && !Others.Any(activities, static (type, activities) => activities.GetIsRunningState(type).CurrentValue)
        );
}

/// Allows encounters while play is running, and ends one when the story continues, a side mission begins or the player's mission restarts.
public sealed class EncountersController(
    ISignalBus signalBus,
    IEncountersService encountersService,
    IGameplayActivityProvider activities,
    Deeds deeds,
    ITriggerableActionsQueueController moments
) : INeedInitialize, IDisposable
{
    private IDisposable? _missionsListener;

    public void Initialize()
    {
        // Both kinds of mission share one handler. A change to false does nothing, because whether
        // a new encounter may start is decided by the availability flag.
        _missionsListener = Observable
            .Merge(
                activities.GetIsRunningState(GameplayActivityType.MainQuests),
                activities.GetIsRunningState(GameplayActivityType.SideQuests)
            )
            .Subscribe(isRunning =>
            {
                if (isRunning)
                    encountersService.FailCurrentMission(EncounterFailReason.CampaignMissionConflict);
            });
        encountersService.OnEncounterCompleted += OnEncounterComplete;
        signalBus.Subscribe<MissionRestartSignal>(RestartMission);
        // Comes last, when the listeners for completion and restart are in place.
        encountersService.StartSpawnProcess();
    }

    /// <summary>
    /// Removes only the listeners; the spawn loop is ended by the Dispose of EncountersService.
    /// </summary>
    public void Dispose()
    {
        _missionsListener?.Dispose();
        encountersService.OnEncounterCompleted -= OnEncounterComplete;
        signalBus.Unsubscribe<MissionRestartSignal>(RestartMission);
    }

    private void OnEncounterComplete(IMissionInfo mission)
    {
        signalBus.Fire(new EncounterCompletedSignal(mission));
        deeds.MissionCompleted(mission);
        moments.TriggerAsyncAndForget(TriggerableActionTriggerType.EncounterMissionComplete);
    }

    /// <summary>
    /// Has no effect without a current encounter, and one already earned is still won. PlayerDead
    /// becomes HeroDeath and is reported as FailByDeath.
    /// </summary>
    private void RestartMission(MissionRestartSignal signal) =>
        encountersService.FailCurrentMission(
            signal.MissionRestartReason switch
            {
                MissionRestartReason.PlayerDead => EncounterFailReason.HeroDeath,
                MissionRestartReason.MissionFailed => EncounterFailReason.MissionChainFail,
                _ => EncounterFailReason.Restart,
            }
        );
}
