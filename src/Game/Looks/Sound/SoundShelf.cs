using System.Collections.Concurrent;
using Art.Sounds;
using Korrin.Infrastructure;

namespace Korrin.World;

/// Has all sounds made on background threads. A sound that is not ready is left out; the game never waits for it.
public sealed class SoundShelf(AssetStore assets)
{
    private readonly SoundBakery _bakery = new(assets);
    private readonly Backstage _hands = new(0.25f);
    private readonly TakeChoice _choice = new();

    /// The effects that have been played; all effects when there is no folder to keep them in.
    private readonly ConcurrentDictionary<string, Sound> _effects = [];
    private readonly ConcurrentDictionary<string, bool> _ready = [];
    private readonly ConcurrentDictionary<string, Task<Sound>> _long = [];

    /// Short effects come first, because most sounds of the first minutes are short.
    public Task BakeEffects() => _hands.Run(() => Parallel.ForEach(_bakery.Book.Effects.Values.OrderBy(effect => effect.Weight), Bake));

    /// The variant after the one that played last; null when it is not ready, or the name is unknown.
    public Sound? Effect(string name, double time)
    {
        if (!_bakery.HasBook || !_bakery.Book.Effects.TryGetValue(name, out var effect))
            return null;
        var take = SoundBakery.NameOf(effect, _choice.Next(effect, time));
        if (_effects.TryGetValue(take, out var known))
            return known;
        return _ready.ContainsKey(take) && _bakery.Find(take) is { } found ? _effects[take] = found : null;
    }

    /// The pitch, a little different each time, so that repeated effects don't sound the same. Effects with notes stay in tune.
    public float PitchOf(string name, float wanted) =>
        !_bakery.HasBook || !_bakery.Book.Effects.TryGetValue(name, out var effect) ? wanted
        : effect.IsTuned ? 1
        : wanted * (1 + effect.PitchSpread * (2 * Random.Shared.NextSingle() - 1));

    /// A line read aloud; null for an unknown voice.
    public async Task<Sound?> Speech(string voice, string line) =>
        await _hands.Run(() => _bakery.Book.Voices.TryGetValue(voice, out var found) ? SoundBakery.ToSound(found.Speak(line)) : null);

    /// The background sound of a district.
    public Task<Sound> Bed(string name) => Long(SoundBakery.BedName(name), () => _bakery.Book.Beds[name].Bake());

    /// The layers of a theme, a pair of channels for each.
    public Task<Sound> Music(string name) => Long(name, () => _bakery.Play(_bakery.Book.Themes[name]));

    /// Seconds, known without making the music.
    public float MusicLength(string name) =>
        new Art.Sounds.Theme(name, assets.Load<ThemeRecipe>($"Sounds/Music/{name}")).Length / (float)Rate.PerSecond;

    private void Bake(Effect effect)
    {
        for (var take = 0; take < effect.Takes; take++)
        {
            var name = SoundBakery.NameOf(effect, take);
            if (_bakery.Bake(effect, take) is { } sound)
                _effects[name] = sound;
            _ready[name] = true;
        }
    }

    private Task<Sound> Long(string name, Func<Tape> bake) =>
        _long.GetOrAdd(
            name,
            key =>
                Task.Run(async () =>
                {
                    if (_bakery.Find(name) is not { } kept)
                        return await Backstage.Large.Run(() => _bakery.BakeLong(name, bake));
                    _long.TryRemove(key, out _); // not kept here: players hold the sound, and the file is quickly read again
                    return kept;
                })
        );
}
