namespace Art.Sounds;

/// Chooses the notes of chords so that every voice moves as little as possible.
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

    /// The chord's notes from `start` upwards. In a triad the lowest note is repeated on top.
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

        // The cost of leaving the usual range. Without it the voices would slowly sink or rise during a piece.
        return 2 * moved + Math.Abs(voices[0] - lowest - 4);
    }
}
