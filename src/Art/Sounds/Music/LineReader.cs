namespace Art.Sounds;

/// Converts the text of one part into notes, bar by bar.
public sealed class LineReader(ThemeRecipe recipe, PartRecipe part, int[] steps)
{
    private const int LowestBass = 33;
    private const float Normal = 0.76f;
    private const float Strong = 1;
    private const float Soft = 0.5f;

    /// How much stronger notes on the beat are than others, and how much stronger high notes are than those an octave lower.
    private const float Beat = 0.05f;
    private const float Octave = 0.08f;

    /// The indices in `Notes` of notes that are still sounding.
    private List<int> _sounding = [];

    public List<Note> Notes { get; } = [];

    public void Read(string[] words, int bar, Chord[] chords, ReadOnlySpan<int[]> voicings)
    {
        if (words is ["="])
        {
            words = [.. chords.Select((chord, i) => i > 0 && chord.Name == chords[i - 1].Name ? "." : "=")];
        }

        for (var i = 0; i < words.Length; i++)
        {
            var start = Time(i, words.Length);
            var end = Time(i + 1, words.Length);
            var chord = i * chords.Length / words.Length;
            Say(words[i], bar * Theme.BarLength + start, end - start, i * 4 % words.Length == 0, chords[chord], voicings[chord]);
        }
    }

    /// Sixteenths alternate between long and short by the theme's swing; other notes are even.
    private int Time(int word, int words) => (int)((word + (words == 16 && word % 2 == 1 ? recipe.Swing : 0)) * Theme.BarLength / words);

    private void Say(string word, int start, int length, bool isBeat, Chord chord, int[] voicing)
    {
        if (word == ".")
        {
            _sounding.ForEach(place => Hold(place, length));
            return;
        }

        var before = _sounding;
        _sounding = [];
        if (word == "-")
        {
            return;
        }

        var force = word[^1] switch
        {
            '!' => Strong,
            '?' => Soft,
            _ => Normal + (isBeat ? Beat : 0),
        };
        foreach (var key in Keys(word.TrimEnd('!', '?'), chord, voicing))
        {
            // A note that stays in a held chord is not struck again.
            var place = word[0] == '=' ? before.FindIndex(old => Notes[old].Key == key) : -1;
            if (place >= 0)
            {
                Hold(before[place], length);
                _sounding.Add(before[place]);
                continue;
            }

            _sounding.Add(Notes.Count);
            var height = (key - 12 * (part.Octave + 1)) / 12f * Octave;
            Notes.Add(new Note(start, length, key, Math.Clamp(force + height, 0.3f, 1)));
        }
    }

    private void Hold(int place, int length) => Notes[place] = Notes[place] with { Length = Notes[place].Length + length };

    private int[] Keys(string word, Chord chord, int[] voicing)
    {
        var octaves = 12 * (word.Count(letter => letter == '\'') - word.Count(letter => letter == ','));
        return word[0] switch
        {
            'x' => [12 * (part.Octave + 1) + Mode.Home],
            '*' or '=' => voicing,
            >= 'a' and <= 'd' => [voicing[word[0] - 'a'] + octaves],
            'e' => [voicing[0] + 12 + octaves],
            'g' => [voicing[2] + 12 + octaves],
            'r' => [Bass(chord) + octaves],
            'o' => [Bass(chord) + 12 + octaves],
            't' => [Above(chord, 2) + octaves],
            'f' => [Above(chord, 4) + octaves],
            >= '1' and <= '7' => [Mode.Key(steps, word[0] - '0', part.Octave) + octaves],
            _ => throw new FormatException($"nobody can play '{word}'."),
        };
    }

    private int Bass(Chord chord) => Raise(Mode.Key(steps, chord.Bass, 1), LowestBass);

    /// The chord's third or fifth, in the nearest octave above its bass.
    private int Above(Chord chord, int distance) => Raise(Mode.Key(steps, chord.Root + distance, 1), Bass(chord));

    private static int Raise(int key, int lowest) => key + 12 * (int)MathF.Ceiling((lowest - key) / 12f);
}
