using BenchmarkDotNet.Attributes;
using Korrin.Common.Metagame.Serialization;
using Serialization;

namespace Korrin.Benchmarks;

/// Both happen within a frame: writing while playing, reading while starting.
[MemoryDiagnoser]
public class SaveBenchmark
{
    private readonly JsonSerializer _serializer = new(new DefaultSerializerSettings());
    private readonly GameState _state = LongTimePlayer.MakeState();
    private readonly string _text;

    public SaveBenchmark() => _text = _serializer.Serialize(_state);

    [Benchmark]
    public string Write() => _serializer.Serialize(_state);

    [Benchmark]
    public GameState? Read() => _serializer.Deserialize<GameState>(_text);
}
