using System.Collections.Concurrent;

namespace Art.Sounds;

/// Chooses the next take of an effect.
public sealed class TakeChoice
{
    /// Seconds after which a climbing sound starts with its lowest take again.
    private const double ClimbSeconds = 1.6;

    private readonly ConcurrentDictionary<string, (int Take, double Time)> _last = [];
    private readonly Random _chance = new();

    /// The take to play at this time, in seconds.
    public int Next(Effect effect, double time)
    {
        var (last, heard) = _last.GetValueOrDefault(effect.Key, (-1, double.MinValue));
        var take =
            effect.Order switch
            {
                Order.Turn => last + 1,
                // After its highest take a climbing sound continues from the middle.
                Order.Climb => time - heard > ClimbSeconds ? 0
                : last + 1 < effect.Takes ? last + 1
                : effect.Takes / 2,
                _ => last + 1 + _chance.Next(Math.Max(1, effect.Takes - 1)),
            } % effect.Takes;
        _last[effect.Key] = (take, time);
        return take;
    }
}
