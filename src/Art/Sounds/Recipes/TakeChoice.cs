using System.Collections.Concurrent;

namespace Art.Sounds;

/// Which take of an effect is heard next.
public sealed class TakeChoice
{
    /// Seconds after which a sound that climbs starts from below again.
    private const double Patience = 1.6;

    private readonly ConcurrentDictionary<string, (int Take, double Time)> _last = [];
    private readonly Random _chance = new();

    /// The take that is heard at this time in seconds.
    public int Next(Effect effect, double time)
    {
        var (last, heard) = _last.GetValueOrDefault(effect.Key, (-1, double.MinValue));
        var take =
            effect.Order switch
            {
                Order.Turn => last + 1,
                // A climbing sound at the top steps back by half of the way and goes on.
                Order.Climb => time - heard > Patience ? 0
                : last + 1 < effect.Takes ? last + 1
                : effect.Takes / 2,
                _ => last + 1 + _chance.Next(Math.Max(1, effect.Takes - 1)),
            } % effect.Takes;
        _last[effect.Key] = (take, time);
        return take;
    }
}
