using BenchmarkDotNet.Attributes;

namespace Benchmarks;

/// A thousand waiting routines, as in a city full of people.
[MemoryDiagnoser]
public class RoutineBenchmark
{
    private const int Count = 1_000;

    private EngineHost _host = null!;

    [GlobalSetup]
    public void Setup()
    {
        _host = new(new() { IsVirtual = true });
        for (var i = 0; i < Count; i++)
            Routines.Start(i % 2 == 0 ? EveryFrame() : EverySecond());
    }

    [GlobalCleanup]
    public void Cleanup() => _host.Dispose();

    [Benchmark]
    public void Update() => _host.Update();

    private static Routine EveryFrame()
    {
        while (true)
            yield return Wait.Frame;
    }

    private static Routine EverySecond()
    {
        while (true)
            yield return Wait.Seconds(1);
    }
}
