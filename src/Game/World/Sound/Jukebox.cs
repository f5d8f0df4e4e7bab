using Art.Sounds;

namespace Korrin.World;

/// Plays one theme at a time. All themes have bars of the same length. The old theme gets quieter for one beat. On the bar line the next one
/// begins, and goes on from where it was last interrupted. Music follows the real clock, not the game's.
public sealed class Jukebox
{
    /// The name for no theme.
    public const string Silence = "Silence";

    private const float Bar = (float)Art.Sounds.Theme.BarLength / Rate.PerSecond;
    private const float Beat = Bar / 4;

    /// The shortest time in seconds that a theme plays (unless another one interrupts it), and the seconds after which an interrupted theme
    /// starts from the beginning.
    private const float ShortestStay = 6;
    private const float Memory = 240;

    /// Seconds in which a layer fades in, and out.
    private const float Entry = 0.8f;
    private const float Exit = 5;

    /// The heat at which each further layer comes in.
    private const float LayerHeat = 0.33f;

    /// How much faster the pause of a theme passes at full heat: 1 + this value times as fast.
    private const float Encore = 4;

    private readonly float _volume;
    private readonly IReadOnlyDictionary<string, float> _rests;
    private readonly Func<string, Task<Sound>> _find;
    private readonly SoundSource _source;
    private readonly Dictionary<string, (float Time, double Left)> _places = [];
    private string _wanted = "";
    private Sound? _next;
    private double _begun = double.MinValue;
    private float _lastTime;
    private bool _breaksIn;
    private float _rest;

    /// `rests` gives the seconds of silence after a whole round of a theme. Themes without an entry go on.
    public Jukebox(string group, float volume, IReadOnlyDictionary<string, float> rests, Func<string, Task<Sound>> find)
    {
        _volume = volume;
        _rests = rests;
        _find = find;
        var player = new SceneObject(group);
        player.KeepAcrossScenes();
        _source = player.Add(new SoundSource { Group = group, Loops = true });
    }

    /// The theme that is playing.
    public string Playing { get; private set; } = "";

    /// From 0 to 1. The higher, the more layers of a theme play.
    public float Heat { get; set; } = 1;

    /// The old theme continues while the new one is loaded. One that breaks in waits only for that and for the bar line.
    public void Play(string name, bool breaksIn = false)
    {
        _breaksIn = breaksIn;
        if (name == _wanted)
            return;
        _wanted = name;
        _next = null;
        if (Device.HasSound && name != Silence)
            Fetch(name).Forget();
    }

    /// Must be called once a frame.
    public void Update(float seconds)
    {
        var time = _source.IsPlaying ? _source.Time : 0;
        // After a gap in the sound, the time steps back a little.
        var isRoundOver = _lastTime - time > (_source.Sound?.Length ?? 0) / 2;
        var isOnLine = !_source.IsPlaying || isRoundOver || (int)(time / Bar) > (int)(_lastTime / Bar);
        var mayLeave = _breaksIn || Clock.RealNow - _begun >= ShortestStay;
        var isLeaving = Playing != _wanted && (_next is not null || _wanted == Silence) && mayLeave;
        _lastTime = time;
        if (isLeaving && isOnLine)
            Change();
        else if (isRoundOver && _rests.TryGetValue(Playing, out _rest))
            _source.Stop();
        else if (_rest > 0 && (_rest -= seconds * (1 + Encore * Heat)) <= 0)
            Start(0);
        _source.Volume = _volume * (isLeaving ? Math.Min((Bar - _source.Time % Bar) / Beat, 1) : 1);
        if (_source.Layers is { } layers)
            Mix(layers, seconds);
    }

    private async Task Fetch(string name)
    {
        var sound = await _find(name);
        await Wait.Frame;
        if (_wanted == name)
            _next = sound;
    }

    private void Change()
    {
        if (Playing.Length > 0)
            _places[Playing] = (MathF.Round(_source.Time / Bar) * Bar, Clock.RealNow);
        Playing = _wanted;
        _begun = Clock.RealNow;
        _rest = 0;
        _source.Sound = _next; // releases the old sound: long ones need much memory
        _next = null;
        if (_source.Sound is not { } sound)
            return;
        _source.Layers = new float[Math.Max(sound.Channels / 2, 1)];
        for (var layer = 0; layer < _source.Layers.Length; layer++)
            _source.Layers[layer] = Wanted(layer);
        Start(
            _places.TryGetValue(Playing, out var place) && Clock.RealNow - place.Left < Memory && place.Time < sound.Length - Bar
                ? place.Time
                : 0
        );
    }

    private void Start(float time)
    {
        _rest = 0;
        _source.Play();
        _source.Time = _lastTime = time;
    }

    private void Mix(float[] layers, float seconds)
    {
        for (var layer = 0; layer < layers.Length; layer++)
            layers[layer] = float.MoveTowards(layers[layer], Wanted(layer), seconds / (Wanted(layer) > layers[layer] ? Entry : Exit));
    }

    private float Wanted(int layer) => Heat >= layer * LayerHeat ? 1 : 0;
}
