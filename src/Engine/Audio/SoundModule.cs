using System.Runtime.InteropServices;

namespace Engine.Audio;

/// Works out once a frame which sounds are heard and from where, and passes them to the device.
internal sealed class SoundModule(SoundMixer mixer) : EngineModule
{
    /// The most sounds that are played at once. The loudest are chosen; more could not be told apart.
    private const int MostVoices = 48;

    private static readonly Comparison<Voice> LoudestFirst = (one, other) => Loudness(other).CompareTo(Loudness(one));

    private readonly List<Voice> _voices = [];
    private int _lastId;

    public List<SoundSource> Sources { get; } = [];
    public List<SoundListener> Listeners { get; } = [];

    /// Runs after the camera has been placed.
    public override int Order => 100;

    private static ISoundDevice? Device => Current.Host.Settings.Sound;

    public int NewId() => ++_lastId;

    public static float? TimeOf(int id) => Device?.TimeOf(id);

    public override void Present()
    {
        _voices.Clear();
        var ears = Listeners.Count > 0 ? Listeners[^1].Transform : null;
        for (var i = Sources.Count - 1; i >= 0; i--)
            Sources[i].Hear(_voices, ears, mixer, Current.Clock.RealDelta);
        if (_voices.Count > MostVoices)
        {
            _voices.Sort(LoudestFirst);
            _voices.RemoveRange(MostVoices, _voices.Count - MostVoices);
        }
        Device?.Play(CollectionsMarshal.AsSpan(_voices));
    }

    public override void Close() => Device?.Play([]);

    private static float Loudness(Voice voice) => voice.Left + voice.Right;
}
