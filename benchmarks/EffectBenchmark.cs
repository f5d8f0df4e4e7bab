using BenchmarkDotNet.Attributes;
using Korrin.ProvingGround;

namespace Benchmarks;

/// A very full fight: 500 effects at once, each replaced as soon as it is over.
[MemoryDiagnoser]
public class EffectBenchmark
{
    private const int Alive = 500;

    private EngineHost _engine = null!;
    private EffectsPoolsManger _pools = null!;
    private EffectId[] _effects = [];
    private int _alive;
    private int _next;

    [GlobalSetup]
    public void Start()
    {
        _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
        MadeAssets.AddTo(Assets);
        var storage = Assets.Load<EffectsDictionaryStorage>("Effects/Effects");
        _effects = [.. storage.List.Select(effect => new EffectId(effect.Tag))];
        _pools = new(storage, null);
        _pools.OnElementReturned += _ => _alive--;
        for (var i = 0; i < 1200; i++)
            Update();
    }

    [GlobalCleanup]
    public void Stop() => _engine.Dispose();

    [Benchmark]
    public void Update()
    {
        while (_alive < Alive)
        {
            _pools.RetrieveElement<EffectPoolableElement, int>(
                _effects[_next++ % _effects.Length],
                _next,
                static (effect, place) =>
                {
                    effect.Lifetime = 0.5f + place % 10 * 0.1f;
                    effect.Transform.Position = new(place % 40, 1, place / 40 % 40);
                }
            );
            _alive++;
        }
        _engine.Update();
    }
}
