using BenchmarkDotNet.Attributes;
using Korrin.ProvingGround;

namespace Benchmarks;

/// Forty enemies around a hero and five companions, in the middle of a fight.
[MemoryDiagnoser]
public class MindBenchmark
{
    private EngineHost _engine = null!;
    private Arena _arena = null!;
    private UnitsSpacing _spacing = null!;
    private CompanionsManager _companions = null!;
    private int _turn;

    [GlobalSetup]
    public void Start()
    {
        _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
        _engine.Log.Lowest = LogLevel.Error;
        Arena.Build((new(0, 1.5f, 6), new(6, 3, 1)), (new(-9, 1.5f, 0), new(1, 3, 6)));
        _arena = new(new(), Vector3.Zero);
        for (var i = 0; i < 40; i++)
            _arena.AddEnemy(new(i % 10 * 2 - 9, 0, 10 + i / 10 * 2));
        _companions = (CompanionsManager)Scenes.Services.Get<ICompanionsManager>();
        foreach (var who in (string[])["Vezi", "Ruvizuri", "WizardGirl", "Vuvivor", "RidiVir"])
            _companions.Spawn(
                new()
                {
                    Preset = Assets.Load<UnitPreset>($"Units/Companions/{who}"),
                    Lifetime = 0,
                    SpawnPosition = new(0, 0, -2),
                }
            );
        for (var i = 0; i < 600; i++)
            _engine.Update();
        _spacing = Scenes.Services.Get<UnitsSpacing>();
    }

    [GlobalCleanup]
    public void Stop() => _engine.Dispose();

    /// The cost of all AI minds in one update: half of them decide, and all keep their distance.
    [Benchmark]
    public void Everybody_thinks()
    {
        _spacing.Tick();
        _companions.Tick();
        for (var i = _turn ^= 1; i < _arena.Enemies.Count; i += 2)
            _arena.Enemies[i].EnemyController!.ForceUpdateBehaviour();
    }

    /// The whole fight, with movement and animation.
    [Benchmark]
    public void The_fight_goes_on() => _engine.Update();
}
