/*
 * Runs one encounter as a state machine fed from two sides: the events of the mission wrapper, and
 * a routine that measures the player's distance each frame. Both end in Become, which alone writes
 * Status and fires the signals that others react to. The constructor subscribes and starts the
 * routine, so an instance is live once it is made, and Clear undoes both. Earning and completing
 * are separate steps: _isEarned settles the result, while Status turns to Complete only when the
 * mission is over or something tries to end the encounter.
 */
namespace Korrin.Missions;

/// Why an encounter was ended early.
public enum EncounterFailReason
{
    CampaignMissionConflict,
    HeroDeath,
    Restart,
    MissionChainFail,
}

/// One encounter in the streets, from its start until it is left or won.
public interface IEncounterInstance
{
    /// Raised with the place where the last enemy fell.
    event Action<Vector3>? LastEnemyKilled;

    /// Raised with the place of the character who was saved.
    event Action<Vector3>? UnitSaved;

    /// Raised when the player has done everything, and the encounter only plays to its end.
    event Action? Earned;
    MissionId Id { get; }
    LocalizationId Title { get; }
    IMissionInfo Info { get; }
    EncounterStatus Status { get; }
    PositionConfig MissionCenterPoint { get; }
    IReadOnlyList<IContent> GetReward();
    void Complete();
    void Fail(EncounterFailReason reason);
    Task Clear(MissionClearReason clearReason);
}

public sealed class EncounterInstance : IEncounterInstance
{
    private readonly EncounterDatabaseEntry _entry;
    private readonly IMissionWrapper _missionWrapper;
    private readonly IEncounterInfo _distances;
    private readonly ISignalBus _signalBus;
    private readonly IPlayerProvider _playerProvider;
    private readonly IUiNotificationService _notifications;
    private readonly CoroutineContainer _tickRoutine = new();
    /// <summary>
    /// Real time in seconds at which Tick began; the durations in reports count from here.
    /// </summary>
    private double _activateTime;

    /// Whether the player has done everything. However the encounter ends from then on, it is won.
    private bool _isEarned;
    /// <summary>
    /// Set when the mission has responded, whether won or lost. After an earned win, Tick finds it
    /// set and completes the encounter.
    /// </summary>
    private bool _isMissionOver;

    public EncounterInstance(
        EncounterDatabaseEntry entry,
        IMissionWrapper missionWrapper,
        PositionConfig center,
        IEncounterInfo distances,
        ISignalBus signalBus,
        IPlayerProvider playerProvider,
        IUiNotificationService notifications
    )
    {
        _entry = entry;
        _missionWrapper = missionWrapper;
        MissionCenterPoint = center;
        _distances = distances;
        _signalBus = signalBus;
        _playerProvider = playerProvider;
        _notifications = notifications;
        missionWrapper.OnResponseHandled += Hear;
        missionWrapper.OnStageMetaDataEvent += HearNews;
        missionWrapper.Earned += Earn;
        // Started last, because Tick restarts the mission and the handlers above must be in place
        // to hear it.
        _tickRoutine.Start(Tick());
    }

    public event Action<Vector3>? LastEnemyKilled;
    public event Action<Vector3>? UnitSaved;
    public event Action? Earned;

    public MissionId Id => _missionWrapper.Id;
    public LocalizationId Title => _entry.MissionConfig.Title;
    public IMissionInfo Info => field ??= new MissionInfo(MissionFamily.Encounter, _entry.MissionConfig);
    public PositionConfig MissionCenterPoint { get; }
    public EncounterStatus Status { get; private set; }

    public IReadOnlyList<IContent> GetReward() => _entry.Reward.GetContent();

    public void Complete() => Become(EncounterAnalyticStatus.Complete);

    public void Fail(EncounterFailReason reason) => Become(reason.ToEncounterAnalyticStatus());

    /// <summary>
    /// Unhooks the handlers before the mission is cleared, so that nothing raised during clearing
    /// can change the status or earn the reward. Status itself stays as it is.
    /// </summary>
    public Task Clear(MissionClearReason clearReason)
    {
        _missionWrapper.OnResponseHandled -= Hear;
        _missionWrapper.OnStageMetaDataEvent -= HearNews;
        _missionWrapper.Earned -= Earn;
        _tickRoutine.Stop();
        return _missionWrapper.ClearAsync(clearReason);
    }

    /// Changes the encounter and tells all who listen. It ends only once, and with success if the player has earned it.
    private void Become(EncounterAnalyticStatus next)
    {
        // Skip, Fail and Complete stand after Accept in the enum, and this test depends on that
        // order. A second ending, such as Fail after Complete, stops here without a signal.
        if (Status > EncounterStatus.Accept)
            return;
        // If the player dies after earning the win, FailByDeath maps to Fail, which is above
        // Accept, and so becomes Complete.
        if (_isEarned && next.ToEncounterStatus() > EncounterStatus.Accept)
            next = EncounterAnalyticStatus.Complete;
        Status = next.ToEncounterStatus();
        // Goes out before the report: EncountersService answers Active with ActivateEncounter, and
        // the report reads the activation id from the same progress service.
        _signalBus.Fire(new EncounterStatusChangedSignal(Status));
        // Seconds become whole milliseconds: 12.5 seconds are reported as 12500.
        _signalBus.Fire(new EncounterAnalyticSignal(next, (int)((Clock.RealNow - _activateTime) * 1000), Id));
    }

    private void Hear(MissionResponse response)
    {
        // Success counts as earned even if the wrapper has not raised Earned. If it has, Earned is
        // raised again, so listeners must bear repeats, as EncountersService.Pay does.
        if (response.IsSuccess)
            Earn();
        _isMissionOver = true;
        // An earned encounter is not ended here; Tick sees _isMissionOver and completes it.
        if (_isEarned)
            return;
        // Reasons not listed, such as a task lost when time ran out, count as the mission's own
        // failure.
        Become(
            response.FailReason switch
            {
                FailMissionStageReason.PlayerDead => EncounterAnalyticStatus.FailByDeath,
                FailMissionStageReason.PlayerMovedAway or FailMissionStageReason.PlayerLeftBounds => EncounterAnalyticStatus.FailByDistance,
                _ => EncounterAnalyticStatus.FailByMission,
            }
        );
        if (response.FailReason != FailMissionStageReason.PlayerDead) // a defeated player needs no message
            _notifications.TellFailure(response.FailReason);
    }

    private void HearNews(IMetaDataEvent news)
    {
        switch (news)
        {
            case LastEnemyKilledEvent last:
                LastEnemyKilled?.Invoke(last.Position);
                break;
            case ObjectMetaDataEvent { Object: IUnit saved }:
                UnitSaved?.Invoke(saved.Body.Position);
                break;
        }
    }

    private void Earn()
    {
        _isEarned = true;
        Earned?.Invoke();
    }

    private Routine Tick()
    {
        _activateTime = Clock.RealNow;
        // Made Active before the mission starts, because Update lets the player accept or skip
        // only from that status.
        Become(EncounterAnalyticStatus.ActiveByTimer);
        _missionWrapper.RestartAsync().Forget();
        while (Status <= EncounterStatus.Accept)
        {
            // Without a player unit nothing is judged, and an earned win also waits until there is
            // one.
            if (_playerProvider.Unit is { } player)
                Update(Vector3.Distance(player.Body.Position, MissionCenterPoint.Position));
            yield return Wait.Frame;
        }
    }

    /// Lets the player come near, move away or win.
    private void Update(float distance)
    {
        if (_isMissionOver)
            Complete(); // also if the enemies have come to a player who has never been near the middle
        else if (Status == EncounterStatus.Active)
        {
            // Between the two distances the encounter stays Active. With 20 and 80 metres, say, 20
            // accepts, 50 changes nothing and 80 skips.
            if (distance <= _distances.EncounterAcceptanceDistance)
                Become(EncounterAnalyticStatus.Accept);
            else if (distance >= _distances.EncounterSkipDistance)
                Become(EncounterAnalyticStatus.SkipByDistance);
        }
        else if (distance >= (_entry.FailDistance ?? _distances.EncounterFailDistance))
            Become(EncounterAnalyticStatus.FailByDistance);
    }
}

public static class EncounterStatusExtensions
{
    /// <summary>
    /// The failures share the last arm, so a newly added report status counts as Fail, and thus as
    /// an ending, unless it gets its own line.
    /// </summary>
    public static EncounterStatus ToEncounterStatus(this EncounterAnalyticStatus status) =>
        status switch
        {
            EncounterAnalyticStatus.Initialize => EncounterStatus.Initialize,
            EncounterAnalyticStatus.ActiveByTimer => EncounterStatus.Active,
            EncounterAnalyticStatus.Accept => EncounterStatus.Accept,
            EncounterAnalyticStatus.SkipByDistance => EncounterStatus.Skip,
            EncounterAnalyticStatus.Complete => EncounterStatus.Complete,
            _ => EncounterStatus.Fail,
        };

    /// <summary>
    /// MissionChainFail has no arm of its own and is reported as FailByCampaignMissionConflict,
    /// like the conflict itself.
    /// </summary>
    public static EncounterAnalyticStatus ToEncounterAnalyticStatus(this EncounterFailReason reason) =>
        reason switch
        {
            EncounterFailReason.HeroDeath => EncounterAnalyticStatus.FailByDeath,
            EncounterFailReason.Restart => EncounterAnalyticStatus.FailByRestart,
            _ => EncounterAnalyticStatus.FailByCampaignMissionConflict,
        };
}
