using BenchmarkDotNet.Attributes;

namespace Benchmarks;

/// A body of 44 bones with ten components of its own, copied, activated and destroyed.
[MemoryDiagnoser]
public class TemplateBenchmark
{
    private EngineHost _host = null!;
    private SceneObject _template = null!;

    [GlobalSetup]
    public void Setup()
    {
        _host = new(new() { IsVirtual = true });
        _template = new SceneObject("unit") { IsActive = false };
        var bone = _template.Transform;
        for (var i = 0; i < 44; i++)
            bone = new SceneObject("bone", i % 5 == 0 ? _template.Transform : bone).Transform;
        for (var i = 0; i < 10; i++)
            _template.Add(new Part { Bone = bone, Names = ["one", "two"] });
    }

    [GlobalCleanup]
    public void Cleanup() => _host.Dispose();

    [Benchmark]
    public void CopyAndDestroy()
    {
        var unit = _template.Copy(Place.Origin);
        unit.IsActive = true;
        unit.DestroyNow();
    }

    private sealed class Part : SceneComponent
    {
        public required Transform Bone { get; init; }
        public required IReadOnlyList<string> Names { get; init; }
        public float Speed { get; set; }

        protected override void OnFrame() => Speed++;
    }
}
