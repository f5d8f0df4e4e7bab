using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Desktop.Sounds;
using Raylib_cs;

namespace Engine.Desktop;

/// Mixes what plays into the computer's loudspeakers. Without any, the game is silent and goes on.
public sealed unsafe class DesktopSound : ISoundDevice, IDisposable
{
    private const uint SamplesPerSecond = 48000;

    // The system asks for samples from its own thread, without saying who asks.
    private static VoiceMixer? _mixer;

    private readonly AudioStream _stream;
    private readonly bool _isReady;

    public DesktopSound()
    {
        Raylib.InitAudioDevice();
        _isReady = Raylib.IsAudioDeviceReady();
        if (!_isReady)
            return;
        _mixer = new((int)SamplesPerSecond);
        _stream = Raylib.LoadAudioStream(SamplesPerSecond, 32, 2);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
    }

    public void Play(ReadOnlySpan<Voice> voices) => _mixer?.Take(voices);

    public void Dispose()
    {
        _mixer = null;
        if (!_isReady)
            return;
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* samples, uint frames)
    {
        var to = new Span<float>(samples, (int)frames * 2);
        to.Clear();
        _mixer?.Mix(to);
        VoiceMixer.Squeeze(to);
    }
}
