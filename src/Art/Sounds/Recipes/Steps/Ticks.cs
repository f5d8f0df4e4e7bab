namespace Art.Sounds;

/// Single impulses, which make the following steps ring.
public sealed class Ticks(Value perSecond, float uneven) : Source
{
    protected override void Make(Span<float> samples, Take take)
    {
        var rate = perSecond.Over(take);
        var places = new List<float>();
        var place = 0f;
        while (place < samples.Length)
        {
            places.Add(place);
            place += Rate.PerSecond / rate.At((int)place) * (1 + take.Dice.Swing() * uneven / 100);
        }

        // In a loop the last gap must be as long as the others, and no tick may be at the seam.
        var stretch = take.Loops ? samples.Length / place : 1;
        var shift = take.Loops ? samples.Length / places.Count / 2 : 0;
        foreach (var tick in places)
        {
            samples[(int)(tick * stretch + shift) % samples.Length] = take.Dice.Between(0.6f, 1);
        }
    }
}
