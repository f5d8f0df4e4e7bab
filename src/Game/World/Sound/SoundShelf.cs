using System.Collections.Concurrent;
using Art.Sounds;

namespace Korrin.World;

/// Makes everything that is heard, on worker threads: effects while the game starts, music and ambience when they are wanted.
/// Until something is ready it is not heard; the game never waits for it.
public sealed class SoundShelf(AssetStore assets)
{
    private readonly Lazy<RecipeBook> _book = new(() => new(assets));
    private readonly ConcurrentDictionary<Tape, Sound> _sounds = [];
    private readonly ConcurrentDictionary<string, Task<Sound>> _long = [];
    private SoundBank? _effects;
    private bool _isBaked;

    public async Task BakeEffects()
    {
        await Task.Run(() =>
        {
            _effects = new(_book.Value.Effects);
            _effects.Bake(_book.Value.Effects.Keys);
        });
        _isBaked = true;
    }

    /// The take that follows the last one. None: it is not ready, or nobody knows it.
    public Sound? Effect(string name, double time) =>
        _isBaked && _book.Value.Effects.ContainsKey(name) ? _sounds.GetOrAdd(_effects!.Next(name, time), ToSound) : null;

    /// A line read aloud; none before the voices are known, or for a voice that nobody has.
    public async Task<Sound?> Speech(string voice, string line) =>
        _isBaked && _book.Value.Voices.TryGetValue(voice, out var found) ? await Task.Run(() => ToSound(found.Speak(line))) : null;

    /// What a district sounds like.
    public Task<Sound> Bed(string name) => _long.GetOrAdd(name, _ => Task.Run(() => ToSound(_book.Value.Beds[name].Bake())));

    public Task<Sound> Music(string name) => _long.GetOrAdd(name, _ => Task.Run(() =>
    {
        var band = new Band(_book.Value.Instruments, _book.Value.Spaces);
        return ToSound(Tape.Together(band.Play(_book.Value.Themes[name])));
    }));

    /// It is made again when somebody asks again: long sounds are big.
    public void Forget(string name) => _long.TryRemove(name, out _);

    private static Sound ToSound(Tape tape)
    {
        if (!tape.IsWide) return new(Rate.PerSecond, tape.Channels[0]);
        var samples = new float[tape.Length * 2];
        for (var i = 0; i < tape.Length; i++) (samples[2 * i], samples[2 * i + 1]) = (tape.Channels[0][i], tape.Channels[1][i]);
        return new(Rate.PerSecond, samples, 2);
    }
}
