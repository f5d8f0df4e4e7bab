namespace Art.Sounds;

/// Lays chords so that every voice moves as little as it can.
public static class Voicing
{
    private const int Voices = 4;

    public static List<int[]> Lead(IReadOnlyList<Chord> chords, int[] steps, int lowest)
    {
        var result = new List<int[]>();
        var last = Laid(chords[0].Classes(steps), lowest + 2);
        foreach (var chord in chords)
        {
            var classes = chord.Classes(steps);
            last = Enumerable.Range(lowest, 12).Select(start => Laid(classes, start)).MinBy(voices => Cost(voices, last, lowest))!;
            result.Add(last);
        }

        return result;
    }

    /// The chord's notes from there upwards, the lowest again on top of a triad.
    private static int[] Laid(int[] classes, int start)
    {
        var keys = new List<int>();
        for (var key = start; keys.Count < Voices; key++)
        {
            if (classes.Contains(key % 12))
            {
                keys.Add(key);
            }
        }

        return [.. keys];
    }

    private static int Cost(int[] voices, int[] last, int lowest)
    {
        var moved = 0;
        for (var i = 0; i < Voices; i++)
        {
            moved += Math.Abs(voices[i] - last[i]);
        }

        // The price of leaving the usual height: left alone, voices would sink or climb all through a piece.
        return 2 * moved + Math.Abs(voices[0] - lowest - 4);
    }
}
