/*
 * Sorts the voices given to Play by group and gives each group its own VoiceMixer. Record then
 * asks the mixers for the next stretch of sound and appends it to the tracks, so time passes here
 * by calls to Record, not by a sound card. Mix sums the tracks, and Save writes that sum as a
 * 16-bit stereo WAV file.
 */
using System.Buffers.Binary;
using Engine.Desktop.Sounds;

namespace Engine.Desktop;

/// Records the game's sound for work on the mix, with each group of the mixer on a track of its own.
public sealed class SoundRecorder : ISoundDevice
{
    public const int SamplesPerSecond = 48000;

    private readonly Dictionary<string, (VoiceMixer Mixer, List<Voice> Voices, List<float> Samples)> _tracks = [];
    /// <summary>
    /// Counts floats, not pairs: one second adds 96000. Every track holds this many between calls.
    /// </summary>
    private int _length;

    /// The samples by the name of their group, left and right alternating, all equally long.
    public IEnumerable<KeyValuePair<string, IReadOnlyList<float>>> Tracks =>
        _tracks.Select(track => KeyValuePair.Create(track.Key, (IReadOnlyList<float>)track.Value.Samples));

    public void Play(ReadOnlySpan<Voice> voices)
    {
        foreach (var track in _tracks.Values)
            track.Voices.Clear();
        foreach (ref readonly var voice in voices)
        {
            // A group first heard late starts with silence for all that was recorded before, which
            // keeps the tracks aligned.
            if (!_tracks.TryGetValue(voice.Group, out var track))
                _tracks[voice.Group] = track = (new(SamplesPerSecond), [], [.. new float[_length]]);
            track.Voices.Add(voice);
        }
        // Groups without voices this time get an empty list, so that their mixers fade out what
        // still plays.
        foreach (var track in _tracks.Values)
            track.Mixer.Take([.. track.Voices]);
    }

    /// <summary>
    /// Null also before the first Record, since a mixer gives times only once it was asked for
    /// samples.
    /// </summary>
    public float? TimeOf(int id)
    {
        foreach (var track in _tracks.Values)
            if (track.Mixer.TimeOf(id) is { } time)
                return time;
        return null;
    }

    public void Record(float seconds)
    {
        // A fraction of a sample is dropped; 0.5 seconds give 24000 pairs, 48000 floats.
        var samples = new float[(int)(seconds * SamplesPerSecond) * 2];
        foreach (var track in _tracks.Values)
        {
            // The mixer adds to what the buffer holds, and the tracks share it.
            Array.Clear(samples);
            track.Mixer.Mix(samples);
            track.Samples.AddRange(samples);
        }
        _length += samples.Length;
    }

    /// All groups together, as the loudspeakers get them.
    public float[] Mix()
    {
        var whole = new float[_length];
        foreach (var track in _tracks.Values)
            for (var i = 0; i < _length; i++)
                whole[i] += track.Samples[i];
        return whole;
    }

    public void Save(string path)
    {
        var whole = Mix();
        // Brings the sum within -1 to 1, so the cast to short below cannot overflow.
        VoiceMixer.Squeeze(whole);
        var bytes = new byte[44 + whole.Length * 2];
        "RIFF"u8.CopyTo(bytes);
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(4), bytes.Length - 8);
        "WAVEfmt "u8.CopyTo(bytes.AsSpan(8));
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(16), 16);
        BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(20), 1);
        BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(22), 2);
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(24), SamplesPerSecond);
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(28), SamplesPerSecond * 4);
        BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(32), 4);
        BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(34), 16);
        "data"u8.CopyTo(bytes.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(40), whole.Length * 2);
        for (var i = 0; i < whole.Length; i++)
            BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(44 + i * 2), (short)(whole[i] * short.MaxValue));
        File.WriteAllBytes(path, bytes);
    }
}
