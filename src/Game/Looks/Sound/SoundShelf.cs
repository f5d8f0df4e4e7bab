using System.Collections.Concurrent;
using Art.Sounds;
using Korrin.Infrastructure;

namespace Korrin.World;

/// Makes everything that is heard, behind the game's back, and keeps it for the next start.
/// Until something is ready it is not heard; the game never waits for it.
public sealed class SoundShelf(AssetStore assets)
{
    private readonly Lazy<RecipeBook> _book = new(() => new(assets));
    private readonly SoundFiles _files = new(assets);
    private readonly Backstage _hands = new(0.25f);
    private readonly TakeChoice _choice = new();

    /// Effects that have been heard, and all of them when they can't be kept elsewhere.
    private readonly ConcurrentDictionary<string, Sound> _effects = [];
    private readonly ConcurrentDictionary<string, bool> _ready = [];
    private readonly ConcurrentDictionary<string, Task<Sound>> _long = [];

    /// Short effects come first: most of what is heard soon is short.
    public Task BakeEffects() => _hands.Run(() => Parallel.ForEach(_book.Value.Effects.Values.OrderBy(effect => effect.Weight), Bake));

    /// Pieces of work that each keep a sound, the longest first, to be called on any thread.
    public IEnumerable<Action> MakeAhead() =>
        [
            .. _book.Value.Themes.Values.Select(Action (theme) => () => KeepLong(theme.Name, () => Play(theme))),
            .. _book.Value.Beds.Select(Action (bed) => () => KeepLong(bed.Key, bed.Value.Bake)),
            .. _book.Value.Effects.Values.OrderByDescending(effect => effect.Weight).Select(Action (effect) => () => Bake(effect)),
        ];

    /// The take that follows the last one; none when it is not ready, or nobody knows the name.
    public Sound? Effect(string name, double time)
    {
        if (!_book.IsValueCreated || !_book.Value.Effects.TryGetValue(name, out var effect))
            return null;
        var take = NameOf(effect, _choice.Next(effect, time));
        if (_effects.TryGetValue(take, out var known))
            return known;
        return _ready.ContainsKey(take) && _files.Find(take) is { } found ? _effects[take] = found : null;
    }

    /// The pitch, a little different each time, because nothing sounds quite the same twice. Effects with notes stay in tune.
    public float PitchOf(string name, float wanted) =>
        !_book.IsValueCreated || !_book.Value.Effects.TryGetValue(name, out var effect) ? wanted
        : effect.IsTuned ? 1
        : wanted * (1 + effect.PitchSpread * (2 * Random.Shared.NextSingle() - 1));

    /// A line read aloud; none for a voice that nobody has.
    public async Task<Sound?> Speech(string voice, string line) =>
        await _hands.Run(() => _book.Value.Voices.TryGetValue(voice, out var found) ? ToSound(found.Speak(line)) : null);

    /// What a district sounds like.
    public Task<Sound> Bed(string name) => Long(name, () => _book.Value.Beds[name].Bake());

    /// The layers of a theme, a pair of channels for each.
    public Task<Sound> Music(string name) => Long(name, () => Play(_book.Value.Themes[name]));

    private Tape Play(Art.Sounds.Theme theme) =>
        new([.. new Band(_book.Value.Instruments, _book.Value.Spaces).Play(theme).SelectMany(layer => layer.Channels)]);

    private void Bake(Effect effect)
    {
        for (var take = 0; take < effect.Takes; take++)
        {
            var name = NameOf(effect, take);
            if (!_files.Has(name))
            {
                var sound = ToSound(effect.Bake(take));
                _files.Keep(name, sound);
                if (!_files.Has(name))
                    _effects[name] = sound;
            }
            _ready[name] = true;
        }
    }

    private void KeepLong(string name, Func<Tape> bake)
    {
        if (!_files.Has(name))
            _files.Keep(name, ToSound(bake()));
    }

    private Task<Sound> Long(string name, Func<Tape> bake) =>
        _long.GetOrAdd(
            name,
            key =>
                Task.Run(async () =>
                {
                    if (_files.Find(name) is { } kept)
                    {
                        _long.TryRemove(key, out _); // whoever plays it has it, and it is soon found again
                        return kept;
                    }
                    var sound = await Backstage.Large.Run(() => ToSound(bake()));
                    _files.Keep(name, sound);
                    if (_files.Find(name) is not { } found)
                        return sound;
                    _long.TryRemove(key, out _);
                    return found;
                })
        );

    private static string NameOf(Effect effect, int take) => $"{effect.Key}-{take}";

    private static Sound ToSound(Tape tape)
    {
        var channels = tape.Channels.Length;
        var samples = new short[tape.Length * channels];
        for (var channel = 0; channel < channels; channel++)
        for (var i = 0; i < tape.Length; i++)
            samples[i * channels + channel] = (short)MathF.Round(Math.Clamp(tape.Channels[channel][i], -1, 1) * short.MaxValue);
        return new(Rate.PerSecond, samples, channels);
    }
}
