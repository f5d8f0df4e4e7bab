namespace Engine.Desktop.Sounds;

/// Adds up playing sounds. The game tells once a frame how loud they are; between two frames they play on by themselves.
internal sealed class VoiceMixer(int samplesPerSecond)
{
    private const float LargestDrift = 0.12f; // seconds until the game's idea of the time wins
    private const float Loudest = 1f / short.MaxValue;
    private const float GainPerSample = 1 / 400f; // a jump in loudness would click

    private readonly Lock _lock = new();
    private readonly List<PlayingVoice> _voices = [];

    public void Take(ReadOnlySpan<Voice> voices)
    {
        lock (_lock)
        {
            foreach (var voice in _voices) (voice.Left, voice.Right, voice.IsWanted) = (0, 0, false);
            foreach (ref readonly var told in voices)
            {
                var voice = Find(told.Id) ?? Start(told);
                (voice.Left, voice.Right, voice.Pitch, voice.Loops, voice.IsWanted) = (told.Left, told.Right, told.Pitch, told.Loops, true);
                if (Math.Abs(voice.Seconds - told.Time) > LargestDrift && !voice.HasEnded) voice.Seconds = told.Time;
            }
        }
    }

    /// Left and right by turns.
    public void Mix(Span<float> to)
    {
        lock (_lock)
        {
            for (var i = _voices.Count - 1; i >= 0; i--)
            {
                var voice = _voices[i];
                Mix(voice, to);
                if (!voice.IsWanted && voice is { LeftNow: 0, RightNow: 0 } or { HasEnded: true, IsWanted: false }) _voices.RemoveAt(i);
            }
        }
        // Many loud sounds together are squeezed, not cut.
        foreach (ref var sample in to)
            if (MathF.Abs(sample) > 0.7f) sample = MathF.Sign(sample) * (0.7f + 0.3f * MathF.Tanh((MathF.Abs(sample) - 0.7f) / 0.3f));
    }

    private void Mix(PlayingVoice voice, Span<float> to)
    {
        var samples = voice.Sound.Samples.Span;
        var channels = voice.Sound.Channels;
        var length = samples.Length / channels;
        var step = voice.Pitch * voice.Sound.SamplesPerSecond / samplesPerSecond;
        for (var i = 0; i < to.Length && !voice.HasEnded; i += 2)
        {
            voice.LeftNow = float.MoveTowards(voice.LeftNow, voice.Left, GainPerSample);
            voice.RightNow = float.MoveTowards(voice.RightNow, voice.Right, GainPerSample);
            var at = (int)voice.Place;
            var next = at + 1 < length ? at + 1 : voice.Loops ? 0 : at;
            var share = (float)(voice.Place - at);
            to[i] += voice.LeftNow * Blend(samples[at * channels], samples[next * channels], share);
            to[i + 1] += voice.RightNow * Blend(samples[at * channels + channels - 1], samples[next * channels + channels - 1], share);

            voice.Place += step;
            if (voice.Place < length && voice.Place >= 0) continue;
            if (voice.Loops) voice.Place -= length * Math.Floor(voice.Place / length);
            else voice.HasEnded = true;
        }
    }

    private PlayingVoice? Find(int id)
    {
        foreach (var voice in _voices)
            if (voice.Id == id) return voice;
        return null;
    }

    private PlayingVoice Start(in Voice told)
    {
        var voice = new PlayingVoice(told.Id, told.Sound) { Seconds = told.Time, LeftNow = told.Left, RightNow = told.Right };
        voice.HasEnded = voice.Place * told.Sound.Channels >= told.Sound.Samples.Length;
        _voices.Add(voice);
        return voice;
    }

    private static float Blend(short a, short b, float share) => (a + (b - a) * share) * Loudest;
}
