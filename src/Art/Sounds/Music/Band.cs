namespace Art.Sounds;

/// Plays themes. Each different note is made once and added at all of its places, so only a few notes are in memory at a time.
public sealed class Band(IReadOnlyDictionary<string, Instrument> instruments, IReadOnlyDictionary<string, SpaceRecipe> spaces)
{
    /// The greatest deviation of notes from the beat in milliseconds, and the number of versions of each note. Both make the music sound
    /// less mechanical.
    private const float Looseness = 4.5f;
    private const int Takes = 2;
    private const int AtOnce = 16; // different notes

    private const float Ceiling = -2;

    /// Plays a theme, with one tape for each of its layers. Together they have the theme's level.
    public Tape[] Play(Theme theme)
    {
        Tape[] tapes =
        [
            .. Enumerable.Range(0, theme.Layers).Select(layer => Mix(theme, theme.Lines.Where(line => line.Part.Layer == layer))),
        ];
        Master(tapes, theme.Level);
        return tapes;
    }

    /// Plays some lines of a theme, in the loudness that they have before the whole is brought to its level.
    public Tape Mix(Theme theme, IEnumerable<Line> lines)
    {
        var dry = new Tape(2, theme.Length);
        var room = new Tape(2, theme.Length);
        foreach (var alike in lines.SelectMany(Orders).GroupBy(SoundOf).Chunk(AtOnce))
        {
            var notes = new Tape[alike.Length];
            Parallel.For(0, notes.Length, i => notes[i] = Play(alike[i].First()));
            foreach (var (i, orders) in alike.Index())
            foreach (var order in orders)
            {
                var part = order.Line.Part;
                var gain = Decibel.ToGain(part.Level);
                dry.Mix(notes[i], order.At, gain, part.Pan, round: true);
                room.Mix(notes[i], order.At, gain * part.Room, part.Pan, round: true);
            }
        }

        spaces[theme.Room].Answer(room, dry, round: true);
        return dry;
    }

    private Tape Play(Order order) => Find(order.Line).Play(order.Notes, order.Take);

    /// A key for the sound of a note. Notes with the same key sound the same.
    private static (string Instrument, string Notes, int Take) SoundOf(Order order) =>
        (
            order.Line.Part.Plays,
            string.Join(' ', order.Notes.Select(note => $"{note.Start - order.Notes[0].Start} {note.Length} {note.Key} {note.Force}")),
            order.Take
        );

    private readonly record struct Order(Line Line, Note[] Notes, int At, int Take);

    private IEnumerable<Order> Orders(Line line)
    {
        var dice = Dice.For(line.Name, 0);
        var recipe = Find(line).Recipe;
        var notes = line.Notes;
        var together = 0;
        for (var i = 0; i < notes.Count; )
        {
            together = i > 0 && notes[i].Start == notes[i - 1].Start ? together + 1 : 0;
            var count = 1;
            while (
                recipe.Breath
                && i + count < notes.Count
                && notes[i + count].Start == notes[i + count - 1].Start + notes[i + count - 1].Length
            )
            {
                count++;
            }

            var at = notes[i].Start + Rate.Samples(dice.Swing() * Looseness + together * recipe.Strum);
            yield return new Order(line, [.. notes.GetRange(i, count)], at, dice.Below(Takes));
            i += count;
        }
    }

    private Instrument Find(Line line) =>
        instruments.TryGetValue(line.Part.Plays, out var found)
            ? found
            : throw new FormatException($"{line.Name}: there is no '{line.Part.Plays}'.");

    private static void Master(Tape[] layers, float level)
    {
        var gain = Decibel.ToGain(level - Loudness.Whole(layers));
        foreach (var layer in layers)
        {
            layer.Scale(gain);
            layer.Clean(round: true);
        }

        Limiter.Run(layers, Ceiling, round: true);
    }
}
