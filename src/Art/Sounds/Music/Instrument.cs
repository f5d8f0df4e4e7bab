namespace Art.Sounds;

public sealed class Instrument
{
    private const float LoudnessOfForce = 1.4f;

    /// Milliseconds in which the pitch slides to the next note of the same breath.
    private const float Slide = 38;

    /// Milliseconds for which the player's tongue blocks most of the air between two notes.
    private const float Tongue = 26;
    private const float BetweenNotes = 0.45f;
    private const float Softness = 8;

    private readonly LayerSet _layers;

    public Instrument(string name, InstrumentRecipe recipe, Vocabulary vocabulary)
    {
        Name = name;
        Recipe = recipe;
        _layers = new LayerSet(name, recipe.Layers, vocabulary, recipe.Wide);
    }

    public string Name { get; }
    public InstrumentRecipe Recipe { get; }

    /// Plays one note, or several in one breath.
    public Tape Play(Note[] notes, int take)
    {
        var melody = Melody(notes);
        var length = notes[^1].Start + notes[^1].Length - notes[0].Start;
        var tape = _layers.Play(layer => new Take(Dice.For(Name, (notes[0].Key * 8 + take) * 64 + layer))
        {
            Note = melody,
            Hold = length * 1000f / Rate.PerSecond,
            Force = notes[0].Force,
        });
        foreach (var channel in tape.Channels)
        {
            Blow(channel, notes);
        }

        return tape;
    }

    private static Glide Melody(Note[] notes)
    {
        if (notes.Length == 1)
        {
            return Glide.Still(Pitch.OfKey(notes[0].Key));
        }

        var times = new List<int>();
        var values = new List<float>();
        var half = Rate.Samples(Slide / 2);
        foreach (var note in notes)
        {
            var start = note.Start - notes[0].Start;
            times.AddRange([start == 0 ? 0 : start + half, start + note.Length - half]);
            values.AddRange([Pitch.OfKey(note.Key), Pitch.OfKey(note.Key)]);
        }

        return Glide.Through([.. times], [.. values]);
    }

    /// Applies the force of each note.
    private static void Blow(float[] samples, Note[] notes)
    {
        var level = MathF.Pow(notes[0].Force, LoudnessOfForce);
        var follow = 1f / Rate.Samples(Softness);
        var at = 0;
        for (var i = 0; i < notes.Length; i++)
        {
            var wanted = MathF.Pow(notes[i].Force, LoudnessOfForce);
            var isLast = i == notes.Length - 1;
            var end = isLast ? samples.Length : notes[i + 1].Start - notes[0].Start;
            var tongue = isLast ? end : end - Rate.Samples(Tongue);
            for (; at < end; at++)
            {
                level += ((at < tongue ? wanted : wanted * BetweenNotes) - level) * follow;
                samples[at] *= level;
            }
        }
    }
}
