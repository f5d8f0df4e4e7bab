using BenchmarkDotNet.Attributes;
using Korrin.World;

namespace Benchmarks;

/// Routes through the whole city.
[MemoryDiagnoser]
public class NavigationBenchmark
{
    private const float Shortest = 900;
    private const float Longest = 1100;

    private readonly List<(Vector3 From, Vector3 To)> _ways = [];
    private readonly Route _route = new();
    private EngineHost _host = null!;
    private int _next;

    [GlobalSetup]
    public void Setup()
    {
        _host = new(new() { IsVirtual = true });
        new SceneObject("City").Add(new CityScene());
        Navigation.Bake();
        var dice = new Random(1);
        while (_ways.Count < 200)
        {
            if (Find() is not { } from || Find() is not { } to || Vector3.Distance(from, to) is < Shortest or > Longest)
                continue;
            if (Navigation.FindRoute(from, to, Areas.All, _route) == RouteStatus.Complete)
                _ways.Add((from, to));
        }

        Vector3? Find() =>
            Navigation.TryFindPoint(new(dice.Between(-700, 700), 0, dice.Between(-700, 700)), 5, Areas.All, out var point) ? point : null;
    }

    [GlobalCleanup]
    public void Cleanup() => _host.Dispose();

    /// A route from one end of the city to the other, about a kilometre.
    [Benchmark]
    public RouteStatus Route()
    {
        var (from, to) = _ways[_next++ % _ways.Count];
        return Navigation.FindRoute(from, to, Areas.All, _route);
    }
}
