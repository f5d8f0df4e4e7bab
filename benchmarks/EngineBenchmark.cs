using BenchmarkDotNet.Attributes;

namespace Benchmarks;

/// The cost of the engine itself, without any game.
[MemoryDiagnoser]
public class EngineBenchmark
{
    private const int Count = 10_000;

    private EngineHost _host = null!;
    private Transform[] _bones = [];

    [GlobalSetup]
    public void Setup()
    {
        _host = new(new() { IsVirtual = true });
        for (var i = 0; i < Count; i++)
            new SceneObject("thing").Add(new Idle());

        _bones = new Transform[60];
        for (var i = 0; i < _bones.Length; i++)
            _bones[i] = new SceneObject("bone", i == 0 ? null : _bones[i / 2]).Transform;
        _bones[0].Position = Vector3.Right;
    }

    [GlobalCleanup]
    public void Cleanup() => _host.Dispose();

    /// A whole update with 10,000 components whose hooks do nothing.
    [Benchmark]
    public void Update() => _host.Update();

    /// Moves a body of 60 bones, and reads the places of all bones.
    [Benchmark]
    public float MoveBody()
    {
        _bones[0].Position = -_bones[0].Position;
        var sum = 0f;
        foreach (var bone in _bones)
            sum += bone.Position.X;
        return sum;
    }

    private sealed class Idle : SceneComponent
    {
        protected override void OnFrame() { }
    }
}
