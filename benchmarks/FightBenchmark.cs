using BenchmarkDotNet.Attributes;
using Korrin.ProvingGround;

namespace Benchmarks;

/// A hero attacks a crowd: forty enemies get five hits each, all in one update.
[MemoryDiagnoser, SimpleJob(warmupCount: 300, iterationCount: 50)]
public class FightBenchmark
{
    private const int Blows = 5;

    private readonly List<IUnit> _crowd = [];
    private readonly DamageObject _punch = LabHits.Hit(1);
    private EngineHost _engine = null!;
    private IUnit _hero = null!;

    [GlobalSetup]
    public void Start()
    {
        _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
        _engine.Log.Lowest = LogLevel.Error;
        Course.Build();
        var lab = new Lab();
        _hero = lab.MakeHero("Zidavo", new(0, 0, -40));
        for (var i = 0; i < 40; i++)
            _crowd.Add(lab.MakeEnemy("Clerk", new(-10 + i % 10 * 2, 0, -50 + i / 10 * 2)));
        _engine.Update();
    }

    [IterationSetup]
    public void Recover()
    {
        foreach (var unit in _crowd)
            unit.Health.Restore();
        for (var i = 0; i < 60; i++)
            _engine.Update();
    }

    [GlobalCleanup]
    public void Stop() => _engine.Dispose();

    [Benchmark]
    public void Two_hundred_hits()
    {
        for (var i = 0; i < Blows; i++)
            _hero.CombatManager.SendDamage(_punch, _crowd);
    }
}
