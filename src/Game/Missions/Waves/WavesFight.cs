using R3;

namespace Korrin.Missions;

/// A fight: several waves of enemies. Each begins at a certain progress of the fight.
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
    /// Metres from the hero within which an enemy says its line, and seconds between two checks for such an enemy.
    private const float Earshot = 28;
    private const float Listening = 0.2f;

    /// Seconds for which the camera turns to a new fight. Only then is it known which enemies stand behind the hero.
    private const float Turning = 2;

    /// The share of the picture's width that the hero's head covers on each side.
    private const float Head = 0.06f;

    /// Metres around a boss within which other enemies count as helpers.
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

    /// The enemy nearest to the player. While a boss is invulnerable, it is the nearest of the helpers or objects that the boss has called.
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

    /// Creates all enemies, hidden. Without a configuration for the AI they take turns by the general rules.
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

    /// Lets each line be said once by an enemy of this fight, until the fight is left.
    public void Shout(IReadOnlyList<FoeShout> shouts) => _shouting.Start(TakeTurns([.. shouts]));

    /// Stops following the fight: the enemies go on fighting, but no progress is counted.
    public void Leave()
    {
        _shouting.Stop();
        foreach (var wave in _waves)
            wave.OnEnemyDead -= TellDead;
        _disposables.ForEach(one => one.Dispose());
        _disposables.Clear();
    }

    /// Removes all enemies of the fight. Defeated ones finish their fall first, unless `withBodies` is true.
    public void ClearWaves(bool withBodies = false)
    {
        Leave();
        foreach (var wave in _waves)
            wave.Clear(withBodies);
        _waves.Clear();
    }

    /// Removes the remaining enemies with a puff of smoke.
    public void SendHome()
    {
        Leave();
        foreach (var wave in _waves)
            wave.SendHome();
    }

    /// Removes everything that is left of the fight. On a restart, which happens behind a dark screen, the bodies are removed, too.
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
        yield return Wait.Seconds(Turning);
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

    /// Whether a speech bubble over this enemy cannot be mistaken for the hero's.
    private bool IsSeen(IUnit foe) =>
        Graphics.MainCamera is { } lens
        && lens.ToView(foe.Body.Position) is { X: > 0 and < 1, Z: > 0 } at
        && MathF.Abs(at.X - lens.ToView(playerProvider.Unit!.Body.Position).X) > Head;

    /// For each wave the share of the whole fight that has to be over before it begins.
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
