using R3;

namespace Korrin.Missions;

/// A fight: one wave of enemies after the other, each called by how much of the fight is over.
public sealed class WavesFight(
    IBotsBrainConfigStorage botsBrainConfigStorage,
    IBotsBrainProvider botsBrainProvider,
    IBotTargetsStorage targetsStorage,
    IBotsBrainFactory botsBrainFactory,
    IWaveControllerFactory waveControllerFactory,
    IPlayerProvider playerProvider,
    IActiveEnemyProvider activeEnemies,
    IUiHintService hints
)
{
    /// Metres from the hero within which a foe has his say, and seconds between two looks for such a one.
    private const float Earshot = 28;
    private const float Listening = 0.2f;

    /// How much of the picture's width the hero's head hides to each side.
    private const float Head = 0.06f;

    /// Metres around a boss within which others fight for him.
    private const float Called = 40;

    private readonly CoroutineContainer _shouting = new();
    private readonly List<WaveController> _waves = [];
    private readonly List<IDisposable> _disposables = [];
    private float[] _stagePoints = [];
    private IBotsBrain? _botsBrain;
    private int _currentWaveIndex;

    public bool IsPrepared => _botsBrain is not null;

    /// From 0 to 1.
    public event Action<float>? OnProgress;
    public event Action<IUnit>? OnEnemyDead;
    public event Action? OnNextWave;

    public float Progress =>
        _waves.Sum(wave => wave.MaxHealth) is var all and > 0 ? 1 - (float)_waves.Sum(wave => wave.CurrentHealth.CurrentValue) / all : 1;

    /// How often this fight's enemies have struck until now.
    public int TotalAttacks => _botsBrain?.TotalAttacks ?? 0;

    public IReadOnlyList<IUnit> AliveEnemies => [.. _waves.SelectMany(wave => wave.AliveEnemies)];

    /// The enemy whom the player reaches first. While nothing hurts a boss it is whoever or whatever he has called.
    public IUnit? Nearest
    {
        get
        {
            if (playerProvider.Unit is not { IsExist: true } player)
                return null;
            var foes = AliveEnemies;
            return FindNearest(foes.Where(foe => foe.CanBeBeaten()))
                ?? FindNearest(activeEnemies.AliveEnemies.Where(called => called.CanBeBeaten() && foes.Any(foe => IsBeside(called, foe))))
                ?? FindNearest(foes);

            IUnit? FindNearest(IEnumerable<IUnit> units) =>
                units.MinBy(unit => Vector3.DistanceSquared(unit.Body.Position, player.Body.Position));
        }
    }

    /// Makes everybody, to wait unseen. A brain without a configuration takes turns as everywhere.
    public async Task PrepareAsync(
        FightWaveSetConfig waveSet,
        PositionConfig spawnPoint,
        IBotsBrainConfig? brainConfig,
        CancellationToken cancellationToken
    )
    {
        if (_botsBrain is not { } brain)
        {
            botsBrainConfigStorage.SetConfigForTarget(playerProvider.Unit!, brainConfig);
            brain = _botsBrain = botsBrainFactory.Create();
            brain.SetPlay(true);
            botsBrainProvider.Add(brain);
            targetsStorage.Add(playerProvider.Unit!);
        }
        foreach (var wave in waveSet.Waves)
        {
            var controller = waveControllerFactory.Spawn(wave, waveSet, spawnPoint, brain);
            _waves.Add(controller);
            await Wait.For(controller.Prepare()).With(cancellationToken);
        }
        _stagePoints = CreateStagePoints();
    }

    public void Enter()
    {
        _currentWaveIndex = 0;
        if (_waves.Count > 0)
            _waves[0].Enter();
        foreach (var wave in _waves)
        {
            wave.OnEnemyDead += TellDead;
            _disposables.Add(wave.CurrentHealth.Subscribe(_ => Update()));
        }
        if (_waves.Count == 0)
            Update();
    }

    /// Lets each line be said once by one of this fight, until it is left.
    public void Shout(IReadOnlyList<FoeShout> shouts) => _shouting.Start(TakeTurns([.. shouts]));

    /// Lets go of the fight: those who fight go on, but nobody counts and nobody follows.
    public void Leave()
    {
        _shouting.Stop();
        foreach (var wave in _waves)
            wave.OnEnemyDead -= TellDead;
        _disposables.ForEach(one => one.Dispose());
        _disposables.Clear();
    }

    /// Takes everybody away. Only the beaten finish their fall, unless their bodies are to go, too.
    public void ClearWaves(bool withBodies = false)
    {
        Leave();
        foreach (var wave in _waves)
            wave.Clear(withBodies);
        _waves.Clear();
    }

    /// Lets whoever is still there vanish in a puff.
    public void SendHome()
    {
        Leave();
        foreach (var wave in _waves)
            wave.SendHome();
    }

    /// Takes away all that is left of the fight. What begins again, in the dark, finds no bodies.
    public void End(MissionClearReason reason)
    {
        ClearWaves(withBodies: reason == MissionClearReason.Restart);
        if (_botsBrain is not { } brain)
            return;
        if (playerProvider.Unit is { } player)
            botsBrainConfigStorage.ResetConfig(player);
        botsBrainProvider.Remove(brain.Id);
        brain.SetPlay(false);
        _botsBrain = null;
    }

    private Routine TakeTurns(List<FoeShout> unsaid)
    {
        while (unsaid.Count > 0)
        {
            yield return Wait.Seconds(Listening);
            foreach (var shout in unsaid.ToArray())
                if (AliveEnemies.Where(IsInEarshot).OrderByDescending(IsSeen).FindSpeaker(shout.Unit) is { } speaker)
                {
                    unsaid.Remove(shout);
                    yield return Wait.For(hints.SayAsync(speaker.Body.Transform, shout.Message));
                }
        }
    }

    private static bool IsBeside(IUnit called, IUnit boss) =>
        Vector3.Distance(called.Body.Position, boss.Body.Position) < Called
        && Places.RoomAt(called.Body.Position) == Places.RoomAt(boss.Body.Position);

    private bool IsInEarshot(IUnit foe) => playerProvider.IsPlayerNear(foe.Body.Position, Earshot);

    /// Whether words over this foe can't be taken for the hero's.
    private bool IsSeen(IUnit foe) =>
        Graphics.MainCamera is { } lens
        && lens.ToView(foe.Body.Position) is { X: > 0 and < 1, Z: > 0 } at
        && MathF.Abs(at.X - lens.ToView(playerProvider.Unit!.Body.Position).X) > Head;

    /// The shares of the whole fight that must be over when each wave begins.
    private float[] CreateStagePoints()
    {
        float all = _waves.Sum(wave => wave.MaxHealth);
        float before = 0;
        var points = new float[_waves.Count];
        for (var i = 0; i < points.Length; before += _waves[i++].MaxHealth)
            points[i] = before * _waves[i].StartNextWaveCondition / all;
        return points;
    }

    private void Update()
    {
        var progress = Progress;
        OnProgress?.Invoke(progress);
        if (progress >= 1 || _currentWaveIndex + 1 >= _waves.Count || progress < _stagePoints[_currentWaveIndex + 1])
            return;
        _waves[++_currentWaveIndex].Enter();
        OnNextWave?.Invoke();
    }

    private void TellDead(IUnit enemy) => OnEnemyDead?.Invoke(enemy);
}
