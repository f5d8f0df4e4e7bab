using System.Collections.Concurrent;

namespace Art.Sounds;

/// Every effect by its key. What was not baked ahead is baked when it is first asked for.
public sealed class SoundBank(IReadOnlyDictionary<string, Effect> effects)
{
    /// Seconds after which a sound that climbs starts from below again.
    private const double Patience = 1.6;

    private readonly ConcurrentDictionary<(string, int), Tape> _tapes = [];
    private readonly ConcurrentDictionary<string, (int Take, double Time)> _last = [];
    private readonly Random _chance = new();

    public float SecondsBaked => _tapes.Values.Sum(tape => tape.Seconds);

    /// All takes of these effects, on all cores.
    public void Bake(IEnumerable<string> keys)
    {
        // The longest first, so that no core is left alone with one at the end.
        var orders = keys.Select(key => effects[key]).OrderByDescending(effect => effect.Weight)
            .SelectMany(effect => Enumerable.Range(0, effect.Takes).Select(take => (effect.Key, take)));
        Parallel.ForEach(Partitioner.Create(orders, EnumerablePartitionerOptions.NoBuffering), order => Get(order.Key, order.take));
    }

    public Tape Get(string key, int take) => _tapes.GetOrAdd((key, take), _ => effects[key].Bake(take));

    /// The take that follows the last one, at this time in seconds.
    public Tape Next(string key, double time)
    {
        var effect = effects[key];
        var (last, heard) = _last.GetValueOrDefault(key, (-1, double.MinValue));
        var take = effect.Recipe.Order switch
        {
            Order.Turn => last + 1,
            Order.Climb => time - heard > Patience ? 0 : Math.Min(last + 1, effect.Takes - 1),
            _ => last + 1 + _chance.Next(Math.Max(1, effect.Takes - 1)),
        } % effect.Takes;
        _last[key] = (take, time);
        return Get(key, take);
    }
}
