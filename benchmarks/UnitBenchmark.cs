using BenchmarkDotNet.Attributes;
using Korrin.ProvingGround;

namespace Benchmarks;

/// The movement of all units in a full fight: a hero, five companions, forty enemies.
[MemoryDiagnoser]
public class UnitBenchmark
{
    private readonly List<IUnit> _crowd = [];
    private EngineHost _engine = null!;
    private Lab _lab = null!;
    private IUnit _hero = null!;
    private int _updates;

    [GlobalSetup]
    public void Start()
    {
        _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
        Course.Build();
        var dice = new Random(1);
        for (var i = 0; i < 2000; i++)
            Course.AddBox("House", new(dice.Next(-180, 180), 2, dice.Next(-140, 240)), new(1, 4, 1), "Environment");
        _lab = new();
        _lab.Camera.Look(Vector3.Forward);
        _hero = _lab.MakeHero("Zidavo", new(-30, 0, -20));
        for (var i = 0; i < 5; i++)
            _crowd.Add(_lab.MakeCompanion("Vezi", new(-28 + i, 0, -22)));
        for (var i = 0; i < 40; i++)
            _crowd.Add(_lab.MakeEnemy("Clerk", new(-40 + i % 10 * 2, 0, -50 + i / 10 * 2)));
        // The units' AI is off, so that they follow the given directions, and not the hero.
        foreach (var unit in _crowd)
            unit.EnemyController?.IsOn = false;
        for (var i = 0; i < 300; i++)
            Everybody_moves();
    }

    [GlobalCleanup]
    public void Stop() => _engine.Dispose();

    /// Moves all units in circles, so that they stay in place.
    [Benchmark]
    public void Everybody_moves()
    {
        var (sin, cos) = MathF.SinCos(_updates++ * 0.02f);
        _lab.Drive(_hero, new(sin, cos));
        foreach (var unit in _crowd)
            unit.Movement.Move(new(sin, cos), isRun: true);
        _engine.Update();
    }
}
