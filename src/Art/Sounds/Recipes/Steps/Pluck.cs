/*
 * Lets StringLoop fill the buffer with one plucked string, its values fixed for the take and its
 * ringing converted from milliseconds to seconds.
 */
namespace Art.Sounds;

public sealed class Pluck(Value frequency, Value rings, Value bright, Value place) : Source, ILasting
{
    public float Lasts(Take take) => rings.Fix(take);

    protected override void Make(Span<float> samples, Take take) =>
        StringLoop.Pluck(samples, frequency.Fix(take), rings.Fix(take) / 1000, bright.Fix(take), place.Fix(take), take.Dice);
}
