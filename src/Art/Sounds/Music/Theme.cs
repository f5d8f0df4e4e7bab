namespace Art.Sounds;

/// A piece of music, converted to notes.
public sealed class Theme
{
    /// The length of a bar in samples. It is the same for all music, so that any bar can lead into any other.
    public const int BarLength = 102_400;

    private readonly ThemeRecipe _recipe;

    public Theme(string name, ThemeRecipe recipe)
    {
        Name = name;
        _recipe = recipe;
        Steps = Mode.Named(recipe.Mode);
        var sections = recipe.Form.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Chords = [.. sections.SelectMany(section => Bars(section, "chords")).Select(bar => bar.Select(Chord.Read).ToArray())];
        Lines = [.. recipe.Parts.Select(part => Read(part.Key, part.Value, sections))];
    }

    public string Name { get; }
    public string Room => _recipe.Room;
    public float Level => _recipe.Level;
    public int[] Steps { get; }

    /// The chords: one or more for each bar.
    public Chord[][] Chords { get; }
    public Line[] Lines { get; }
    public int Length => Chords.Length * BarLength;
    public int Layers => Lines.Max(line => line.Part.Layer) + 1;

    private Line Read(string name, PartRecipe part, string[] sections)
    {
        var reader = new LineReader(_recipe, part, Steps);
        var voicings = Voicing.Lead([.. Chords.SelectMany(chords => chords)], Steps, 12 * (part.Octave + 1)).ToArray();
        var bar = 0;
        var chord = 0;
        foreach (var section in sections)
        {
            var written = Bars(section, name);
            for (var i = 0; i < Bars(section, "chords").Count; i++, bar++)
            {
                try
                {
                    reader.Read(written[i % written.Count], bar, Chords[bar], voicings.AsSpan(chord));
                }
                catch (FormatException error)
                {
                    throw new FormatException($"{Name}, {section}, {name}, bar {i + 1}: {error.Message}", error);
                }

                chord += Chords[bar].Length;
            }
        }

        return new Line(name, part, reader.Notes);
    }

    /// The bars of a part in a section. A part that is not listed there is silent.
    private List<string[]> Bars(string section, string part)
    {
        if (!_recipe.Sections.TryGetValue(section, out var lines))
        {
            throw new FormatException($"{Name} has no section '{section}'.");
        }

        var written = lines.TryGetValue(part, out var found) ? found : "-";
        return [.. written.Split('|').Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
    }
}
