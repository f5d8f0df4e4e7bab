using System.Collections.Concurrent;
using Art.Sounds;
using Korrin.Infrastructure;

namespace Korrin.World;

/// Has everything made that is heard, behind the game's back.
/// Until something is ready it is not heard; the game never waits for it.
public sealed class SoundShelf(AssetStore assets)
{
    private readonly SoundBakery _bakery = new(assets);
    private readonly Backstage _hands = new(0.25f);
    private readonly TakeChoice _choice = new();

    /// Effects that have been heard, and all of them when they can't be kept elsewhere.
    private readonly ConcurrentDictionary<string, Sound> _effects = [];
    private readonly ConcurrentDictionary<string, bool> _ready = [];
    private readonly ConcurrentDictionary<string, Task<Sound>> _long = [];

    /// Short effects come first: most of what is heard soon is short.
    public Task BakeEffects() => _hands.Run(() => Parallel.ForEach(_bakery.Book.Effects.Values.OrderBy(effect => effect.Weight), Bake));

    /// The take that follows the last one; none when it is not ready, or nobody knows the name.
    public Sound? Effect(string name, double time)
    {
        if (!_bakery.HasBook || !_bakery.Book.Effects.TryGetValue(name, out var effect))
            return null;
        var take = SoundBakery.NameOf(effect, _choice.Next(effect, time));
        if (_effects.TryGetValue(take, out var known))
            return known;
        return _ready.ContainsKey(take) && _bakery.Find(take) is { } found ? _effects[take] = found : null;
    }

    /// The pitch, a little different each time, because nothing sounds quite the same twice. Effects with notes stay in tune.
    public float PitchOf(string name, float wanted) =>
        !_bakery.HasBook || !_bakery.Book.Effects.TryGetValue(name, out var effect) ? wanted
        : effect.IsTuned ? 1
        : wanted * (1 + effect.PitchSpread * (2 * Random.Shared.NextSingle() - 1));

    /// A line read aloud; none for a voice that nobody has.
    public async Task<Sound?> Speech(string voice, string line) =>
        await _hands.Run(() => _bakery.Book.Voices.TryGetValue(voice, out var found) ? SoundBakery.ToSound(found.Speak(line)) : null);

    /// What a district sounds like.
    public Task<Sound> Bed(string name) => Long(SoundBakery.BedName(name), () => _bakery.Book.Beds[name].Bake());

    /// The layers of a theme, a pair of channels for each.
    public Task<Sound> Music(string name) => Long(name, () => _bakery.Play(_bakery.Book.Themes[name]));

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
                    _long.TryRemove(key, out _); // whoever plays it has it, and it is soon found again
                    return kept;
                })
        );
}
