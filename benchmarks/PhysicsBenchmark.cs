using BenchmarkDotNet.Attributes;

namespace Benchmarks;

/// A block of the city with 2,000 colliders, and the units that move in it.
[MemoryDiagnoser]
public class PhysicsBenchmark
{
    private const int Colliders = 2000;
    private const int Units = 200;
    private const float Half = 100;

    private readonly SweepOrder[] _orders = new SweepOrder[Units];
    private readonly Hit[] _hits = new Hit[Units];
    private EngineHost _host = null!;
    private CapsuleMover _hero = null!;
    private CapsuleMover[] _units = [];

    [GlobalSetup]
    public void Setup()
    {
        _host = new(new() { IsVirtual = true });
        var dice = new Random(1);
        Box(new(0, -0.5f, 0), new(Half * 2, 1, Half * 2), 0);
        for (var i = 1; i < Colliders; i++)
        {
            var size = new Vector3(dice.Between(0.3f, 4), dice.Between(0.2f, 6), dice.Between(0.3f, 4));
            Box(new(dice.Between(-Half, Half), size.Y / 2, dice.Between(-Half, Half)), size, dice.Between(0, 360));
        }
        for (var i = 0; i < Units; i++)
            _orders[i] = new(
                Shape.Sphere(0.35f),
                new(new(dice.Between(-Half, Half), 1 + dice.Between(0, 3), dice.Between(-Half, Half)), Vector3.Down),
                1.4f,
                Layers.All
            );
        _hero = Unit(new(0, 8, 0));
        _units = new CapsuleMover[Units];
    }

    [GlobalCleanup]
    public void Cleanup() => _host.Dispose();

    /// 200 units search the ground below them.
    [Benchmark]
    public void GroundSweeps()
    {
        Physics.SweepAll(_orders, _hits);
        _host.Update();
    }

    /// One move of a hero who runs, slides and climbs.
    [Benchmark]
    public void HeroMove()
    {
        var (sin, cos) = MathF.SinCos(_step++ * 0.002f);
        _hero.Move(new(sin * 0.1f, -0.1f, cos * 0.1f));
    }

    /// One update in which 200 units, each with a trigger, are moved by a step.
    [Benchmark]
    public void UnitsMove()
    {
        if (_units[0] is null)
            for (var i = 0; i < Units; i++)
                _units[i] = Unit(_orders[i].Path.Origin);
        var (sin, cos) = MathF.SinCos(_step++ * 0.01f);
        foreach (var unit in _units)
            unit.Transform.Position += new Vector3(sin * 0.05f, 0, cos * 0.05f);
        _host.Update();
    }

    private int _step;

    private static CapsuleMover Unit(Vector3 place)
    {
        var unit = new SceneObject("Unit") { Transform = { Position = place } };
        new SceneObject("Reach", unit.Transform).Add(new Collider { Shape = Shape.Sphere(2), IsTrigger = true });
        return unit.Add(
            new CapsuleMover
            {
                Radius = 0.35f,
                Height = 1.8f,
                Center = new(0, 0.9f, 0),
            }
        );
    }

    private static void Box(Vector3 place, Vector3 size, float turn) =>
        new SceneObject("Box") { Transform = { Position = place, Angles = new(0, turn, 0) } }.Add(new Collider { Shape = Shape.Box(size) });
}
