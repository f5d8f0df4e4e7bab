using System.Buffers.Binary;
using Engine.Desktop.Sounds;

namespace Engine.Desktop;

/// Writes down what would be heard, for those who look after the mix. What lasts (music, places, wind) is kept apart from what happens.
public sealed class SoundRecorder : ISoundDevice
{
    public const int SamplesPerSecond = 48000;

    private readonly VoiceMixer _lasting = new(SamplesPerSecond), _passing = new(SamplesPerSecond);
    private readonly List<Voice> _loops = [], _others = [];

    /// Left and right by turns.
    public List<float> Lasting { get; } = [];
    public List<float> Passing { get; } = [];

    public void Play(ReadOnlySpan<Voice> voices)
    {
        _loops.Clear();
        _others.Clear();
        foreach (ref readonly var voice in voices) (voice.Loops ? _loops : _others).Add(voice);
        _lasting.Take([.. _loops]);
        _passing.Take([.. _others]);
    }

    public void Record(float seconds)
    {
        var samples = new float[(int)(seconds * SamplesPerSecond) * 2];
        _lasting.Mix(samples);
        Lasting.AddRange(samples);
        Array.Clear(samples);
        _passing.Mix(samples);
        Passing.AddRange(samples);
    }

    public void Save(string path)
    {
        var bytes = new byte[44 + Lasting.Count * 2];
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
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(40), Lasting.Count * 2);
        for (var i = 0; i < Lasting.Count; i++)
            BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(44 + i * 2), (short)(Math.Clamp(Lasting[i] + Passing[i], -1, 1) * short.MaxValue));
        File.WriteAllBytes(path, bytes);
    }
}
