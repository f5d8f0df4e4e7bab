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

    /// Raised when the first enemy begins to attack the player.
    event Action? PlayerNoticed;

    /// Raised when the player has done everything, and the encounter only plays to its end.
    event Action? Earned;
    MissionId Id { get; }
    LocalizationId Title { get; }
    IMissionInfo Info { get; }
    EncounterStatus Status { get; }
    EncounterAnalyticStatus AnalyticStatus { get; set; }
    PositionConfig MissionCenterPoint { get; }
    IReadOnlyList<IContent> GetReward();
    void Complete();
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
    private double _activateTime;

    /// Whether the player has done everything. However the encounter ends from then on, it is won.
    private bool _isEarned;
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
        _tickRoutine.Start(Tick());
    }

    public event Action<Vector3>? LastEnemyKilled;
    public event Action<Vector3>? UnitSaved;
    public event Action? PlayerNoticed;
    public event Action? Earned;

    public MissionId Id => _missionWrapper.Id;
    public LocalizationId Title => _entry.MissionConfig.Title;
    public IMissionInfo Info => field ??= new MissionInfo(MissionFamily.Encounter, _entry.MissionConfig);
    public PositionConfig MissionCenterPoint { get; }
    public EncounterStatus Status { get; private set; }

    public EncounterAnalyticStatus AnalyticStatus
    {
        get;
        set
        {
            if (field == value || Status > EncounterStatus.Accept)
                return; // an encounter ends only once
            var status = value.ToEncounterStatus();
            if (_isEarned && status > EncounterStatus.Accept)
                (value, status) = (EncounterAnalyticStatus.Complete, EncounterStatus.Complete);
            field = value;
            if (status != Status)
            {
                Status = status;
                _signalBus.Fire(new EncounterStatusChangedSignal(status));
            }
            _signalBus.Fire(new EncounterAnalyticSignal(value, (int)((Clock.RealNow - _activateTime) * 1000), Id));
        }
    }

    public IReadOnlyList<IContent> GetReward() => _entry.Reward.GetContent();

    public void Complete() => AnalyticStatus = EncounterAnalyticStatus.Complete;

    public Task Clear(MissionClearReason clearReason)
    {
        _missionWrapper.OnResponseHandled -= Hear;
        _missionWrapper.OnStageMetaDataEvent -= HearNews;
        _tickRoutine.Stop();
        return _missionWrapper.ClearAsync(clearReason);
    }

    private void Hear(MissionResponse response)
    {
        if (response.IsSuccess)
            Earn();
        _isMissionOver = true;
        if (_isEarned)
            return;
        AnalyticStatus = response.FailReason switch
        {
            FailMissionStageReason.PlayerDead => EncounterAnalyticStatus.FailByDeath,
            FailMissionStageReason.PlayerMovedAway or FailMissionStageReason.PlayerLeftBounds => EncounterAnalyticStatus.FailByDistance,
            _ => EncounterAnalyticStatus.FailByMission,
        };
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
            case EnemyHasAggroToPlayerEvent:
                PlayerNoticed?.Invoke();
                break;
            case RewardEarnedEvent:
                Earn();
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
        AnalyticStatus = EncounterAnalyticStatus.ActiveByTimer;
        _missionWrapper.RestartAsync().Forget();
        while (Status <= EncounterStatus.Accept)
        {
            if (_playerProvider.Unit is { } player)
                Look(Vector3.Distance(player.Body.Position, MissionCenterPoint.Position));
            yield return Wait.Frame;
        }
    }

    private void Look(float distance)
    {
        if (_isMissionOver)
            Complete(); // also if the enemies have come to a player who has never been near the middle
        else if (Status == EncounterStatus.Active)
        {
            if (distance <= _distances.EncounterAcceptanceDistance)
                AnalyticStatus = EncounterAnalyticStatus.Accept;
            else if (distance >= _distances.EncounterSkipDistance)
                AnalyticStatus = EncounterAnalyticStatus.SkipByDistance;
        }
        else if (distance >= (_entry.FailDistance ?? _distances.EncounterFailDistance))
            AnalyticStatus = EncounterAnalyticStatus.FailByDistance;
    }
}

public static class EncounterStatusExtensions
{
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

    public static EncounterAnalyticStatus ToEncounterAnalyticStatus(this EncounterFailReason reason) =>
        reason switch
        {
            EncounterFailReason.HeroDeath => EncounterAnalyticStatus.FailByDeath,
            EncounterFailReason.Restart => EncounterAnalyticStatus.FailByRestart,
            _ => EncounterAnalyticStatus.FailByCampaignMissionConflict,
        };
}
