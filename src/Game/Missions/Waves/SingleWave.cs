namespace Korrin.Missions;

/// A fight that starts when it is called by a signal, and ends with another one.
public sealed class SingleWave : SceneComponent
{
    private ISignalObservable _signals = null!;
    private IMissionWrapperFactory _missions = null!;
    private IPlayerProvider _playerProvider = null!;
    private IMissionWrapper? _fight;
    private bool _isCalled;

    public required FightWaveSetConfig WaveSetConfig { get; init; }

    /// Metres within which the player must be, so that the signal is meant for this fight.
    public float Reach { get; init; } = 10;

    /// The object with which the player starts the fight. It is hidden during the fight, and stays hidden after a victory.
    public SceneObject? Offer { get; init; }

    /// Run when all enemies are defeated.
    public DesignerActions WonActions { get; init; } = new();

    public void Construct(ISignalObservable signals, IMissionWrapperFactory missions, IPlayerProvider playerProvider)
    {
        _signals = signals;
        _missions = missions;
        _playerProvider = playerProvider;
    }

    protected override void OnCreated()
    {
        _signals.Subscribe<StartSingleWaveSignal>(Begin);
        _signals.Subscribe<StopSingleWaveSignal>(End);
    }

    protected override void OnGone()
    {
        _signals.Unsubscribe<StartSingleWaveSignal>(Begin);
        _signals.Unsubscribe<StopSingleWaveSignal>(End);
        End();
    }

    private void Begin()
    {
        if (_isCalled || !_playerProvider.IsPlayerNear(Transform.Position, Reach))
            return;
        _isCalled = true;
        Offer?.IsActive = false;
        if (_fight is null)
        {
            _fight = _missions.CreateFight(Transform, WaveSetConfig);
            _fight.OnResponseHandled += response => Finish(response.IsSuccess);
        }
        _fight.RestartAsync().Forget();
    }

    private void End()
    {
        if (!_isCalled)
            return;
        Finish(isWon: false);
        _fight!.ClearAsync(MissionClearReason.Restart).Forget();
    }

    private void Finish(bool isWon)
    {
        _isCalled = false;
        if (isWon)
            WonActions.Run();
        else
            Offer?.IsActive = true;
    }
}
