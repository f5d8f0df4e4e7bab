namespace Engine.Desktop.Sounds;

/// Adds up playing sounds. The game sets their volumes once a frame. Between two frames they play on by themselves.
internal sealed class VoiceMixer(int samplesPerSecond)
{
    private const float Loudest = 1f / short.MaxValue;
    private const float GainPerSample = 1 / 400f; // loudness changes no faster: a jump would click
    private const float Calm = 0.7f; // sounds above this level are squeezed

    /// A working sound system asks for samples a hundred times a second.
    private const int LongestSilence = 20; // updates

    private readonly Lock _lock = new();
    private readonly List<PlayingVoice> _voices = [];
    private readonly Echo _echo = new(samplesPerSecond);

    /// Buffers: the input of the echo, and a single sound.
    private float[] _room = [];
    private float[] _one = [];
    private bool _isInRoom;
    private int _updatesSinceAsked = LongestSilence;

    /// Whether the sound system asks for samples. Until it does, sounds begin, go on and end by the game's time alone: what is over by then
    /// is never played.
    public bool IsHeard => Volatile.Read(ref _updatesSinceAsked) < LongestSilence;

    public void Take(ReadOnlySpan<Voice> voices)
    {
        lock (_lock)
        {
            _updatesSinceAsked++;
            foreach (var voice in _voices)
            {
                voice.Left = 0;
                voice.Right = 0;
                voice.IsWanted = false;
            }
            foreach (ref readonly var told in voices)
            {
                var voice = Find(told.Id) ?? Start(told);
                voice.Left = told.Left;
                voice.Right = told.Right;
                voice.Pitch = told.Pitch;
                voice.Loops = told.Loops;
                voice.Layers = told.Layers;
                voice.Echo = told.Echo;
                voice.IsWanted = true;
                if ((told.IsPlaced || !IsHeard) && !voice.HasEnded)
                    voice.GoTo(told.Time * told.Sound.SamplesPerSecond);
            }
            if (!IsHeard)
                _voices.RemoveAll(static voice => !voice.IsWanted);
        }
    }

    /// Seconds into a sound; none when it is not heard.
    public float? TimeOf(int id)
    {
        lock (_lock)
            return IsHeard ? Find(id)?.Seconds : null;
    }

    /// Fills the samples with all sounds, left and right alternating.
    public void Mix(Span<float> to)
    {
        lock (_lock)
        {
            _updatesSinceAsked = 0;
            for (var i = _voices.Count - 1; i >= 0; i--)
            {
                var voice = _voices[i];
                if (voice.Sound.Channels > 2)
                    MixLayers(voice, to);
                else if (voice.Echo > 0)
                    MixInRoom(voice, to);
                else
                    Mix(voice, to);
                if (voice.IsOver)
                    _voices.RemoveAt(i);
            }
            if (!_isInRoom && _echo.IsOver)
                return;
            if (_room.Length < to.Length)
                _room = new float[to.Length];
            _echo.Answer(_room.AsSpan(0, to.Length), to);
            Array.Clear(_room);
            _isInRoom = false;
        }
    }

    private void MixInRoom(PlayingVoice voice, Span<float> to)
    {
        if (_one.Length < to.Length)
        {
            _one = new float[to.Length];
            _room = new float[to.Length];
        }
        var one = _one.AsSpan(0, to.Length);
        one.Clear();
        Mix(voice, one);
        for (var i = 0; i < to.Length; i++)
        {
            to[i] += one[i];
            _room[i] += one[i] * voice.Echo;
        }
        _isInRoom = true;
    }

    /// Compresses many loud sounds instead of clipping them.
    public static void Squeeze(Span<float> samples)
    {
        foreach (ref var sample in samples)
            if (MathF.Abs(sample) > Calm)
                sample = MathF.Sign(sample) * (Calm + (1 - Calm) * MathF.Tanh((MathF.Abs(sample) - Calm) / (1 - Calm)));
    }

    private static void Turn(PlayingVoice voice)
    {
        voice.LeftNow = float.MoveTowards(voice.LeftNow, voice.Left, GainPerSample);
        voice.RightNow = float.MoveTowards(voice.RightNow, voice.Right, GainPerSample);
    }

    private void Mix(PlayingVoice voice, Span<float> to)
    {
        var samples = voice.Sound.Samples.Span;
        var channels = voice.Sound.Channels;
        var length = voice.Length;
        var step = voice.Pitch * voice.Sound.SamplesPerSecond / samplesPerSecond;
        for (var i = 0; i < to.Length && !voice.HasEnded; i += 2)
        {
            Turn(voice);
            var at = (int)voice.Place;
            var next =
                at + 1 < length ? at + 1
                : voice.Loops ? 0
                : at;
            var share = (float)(voice.Place - at);
            to[i] += voice.LeftNow * Blend(samples[at * channels], samples[next * channels], share);
            to[i + 1] += voice.RightNow * Blend(samples[at * channels + channels - 1], samples[next * channels + channels - 1], share);
            voice.GoTo(voice.Place + step);
        }
    }

    /// Mixes a sound with several pairs of channels, each with its own volume. Such sounds are long and always play at their original
    /// speed, so the pitch is ignored.
    private void MixLayers(PlayingVoice voice, Span<float> to)
    {
        var samples = voice.Sound.Samples.Span;
        var channels = voice.Sound.Channels;
        var step = voice.Pitch * voice.Sound.SamplesPerSecond / samplesPerSecond;
        for (var i = 0; i < to.Length && !voice.HasEnded; i += 2)
        {
            Turn(voice);
            var at = (int)voice.Place * channels;
            var left = 0f;
            var right = 0f;
            for (var layer = 0; layer < channels / 2; layer++)
            {
                var gain = voice.LayersNow[layer] = float.MoveTowards(voice.LayersNow[layer], voice.LayerAt(layer), GainPerSample);
                left += gain * samples[at + layer * 2];
                right += gain * samples[at + layer * 2 + 1];
            }
            to[i] += voice.LeftNow * left * Loudest;
            to[i + 1] += voice.RightNow * right * Loudest;
            voice.GoTo(voice.Place + step);
        }
    }

    private PlayingVoice? Find(int id)
    {
        foreach (var voice in _voices)
            if (voice.Id == id)
                return voice;
        return null;
    }

    private PlayingVoice Start(in Voice told)
    {
        var voice = new PlayingVoice(told.Id, told.Sound)
        {
            LeftNow = told.Left,
            RightNow = told.Right,
            Layers = told.Layers,
            Loops = told.Loops,
        };
        voice.GoTo(told.Time * told.Sound.SamplesPerSecond);
        for (var layer = 0; layer < voice.LayersNow.Length; layer++)
            voice.LayersNow[layer] = voice.LayerAt(layer);
        _voices.Add(voice);
        return voice;
    }

    private static float Blend(short a, short b, float share) => (a + (b - a) * share) * Loudest;
}
