using Art.City;
using BenchmarkDotNet.Attributes;
using Korrin.ProvingGround;
using Korrin.World;

namespace Benchmarks;

/// The search for the next place where a thread can hold, in the streets of the whole city.
[MemoryDiagnoser]
public class ThreadBenchmark
{
    private const int Places = 64;

    private readonly Vector3[] _places = new Vector3[Places];
    private EngineHost _engine = null!;
    private IWebPositionProvider _points = null!;
    private IUnit _hero = null!;
    private int _next;

    [GlobalSetup]
    public void Start()
    {
        _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
        new SceneObject("City").Add(new CityScene());
        var lab = new Lab();
        lab.Camera.Look(Vector3.Forward);
        _hero = lab.MakeHero("Zidavo", new(0, 300, 0));
        _engine.Update();
        _points = Scenes.Services.Get<IWebPositionProvider>();
        for (var i = 0; i < Places; i++)
            _places[i] = Plan.ToWorld(Plan.Avenues[1 + i % 8], Plan.Streets[1 + i / 8 % 8]).OnGround + Vector3.Up * (4 + i % 5 * 4);
    }

    [GlobalCleanup]
    public void Stop() => _engine.Dispose();

    [Benchmark]
    public WebSwingPoint? Find_a_hold()
    {
        _hero.Body.Transform.Position = _places[_next++ % Places];
        return _points.GetPointForSwinging(_hero.Body, WebSwingHand.Left);
    }
}
