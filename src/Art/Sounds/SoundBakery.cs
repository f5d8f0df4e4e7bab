namespace Art.Sounds;

/// Makes all sounds, and stores them for the next start.
public sealed class SoundBakery(AssetStore assets)
{
    private readonly Lazy<RecipeBook> _book = new(() => new(assets));
    private readonly SoundFiles _files = new(assets);

    public bool HasBook => _book.IsValueCreated;
    public RecipeBook Book => _book.Value;

    /// Actions that each make and store one sound, the longest first. They may run on any thread.
    public IEnumerable<Action> MakeAhead() =>
        [
            .. Book.Themes.Values.Select(Action (theme) => () => KeepLong(theme.Name, () => Play(theme))),
            .. Book.Beds.Select(Action (bed) => () => KeepLong(BedName(bed.Key), bed.Value.Bake)),
            .. Book
                .Effects.Values.OrderByDescending(effect => effect.Weight)
                .SelectMany(effect => Enumerable.Range(0, effect.Takes).Select(Action (take) => () => Bake(effect, take))),
        ];

    /// The stored sound, or null.
    public Sound? Find(string name) => _files.Find(name);

    /// Makes and stores a take. Returns null if it is stored now, or the sound itself if storing has failed.
    public Sound? Bake(Effect effect, int take)
    {
        var name = NameOf(effect, take);
        if (_files.Has(name))
            return null;
        var sound = ToSound(effect.Bake(take));
        _files.Keep(name, sound);
        return _files.Has(name) ? null : sound;
    }

    /// Makes and stores a long sound. If it is stored, most of it stays in its file.
    public Sound BakeLong(string name, Func<Tape> bake)
    {
        var sound = ToSound(bake());
        _files.Keep(name, sound);
        return _files.Find(name) ?? sound;
    }

    /// The layers of a theme, with a pair of channels for each.
    public Tape Play(Theme theme) => new([.. new Band(Book.Instruments, Book.Spaces).Play(theme).SelectMany(layer => layer.Channels)]);

    /// The name under which a bed is kept. Some districts have a theme of the same name.
    public static string BedName(string bed) => $"Bed-{bed}";

    public static string NameOf(Effect effect, int take) => $"{effect.Key}-{take}";

    public static Sound ToSound(Tape tape)
    {
        var channels = tape.Channels.Length;
        var samples = new short[tape.Length * channels];
        for (var channel = 0; channel < channels; channel++)
        for (var i = 0; i < tape.Length; i++)
            samples[i * channels + channel] = (short)MathF.Round(Math.Clamp(tape.Channels[channel][i], -1, 1) * short.MaxValue);
        return new(Rate.PerSecond, samples, channels);
    }

    private void KeepLong(string name, Func<Tape> bake)
    {
        if (!_files.Has(name))
            _files.Keep(name, ToSound(bake()));
    }
}
