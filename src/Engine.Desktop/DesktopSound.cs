using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Desktop.Sounds;
using Raylib_cs;

namespace Engine.Desktop;

/// Mixes the playing sounds into the computer's loudspeakers. Without any, the game is silent and goes on.
public sealed unsafe partial class DesktopSound : ISoundDevice, IDisposable
{
    private const uint SamplesPerSecond = 48000;

    /// A working sound system asks for samples a hundred times a second.
    private const int LongestSilence = 20; // updates
    private const int UsualClosing = 100; // the most milliseconds that closing a working device takes
    private const int WindowChange = 28; // SIGWINCH, a signal that programs ignore by default
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    // The system asks for samples on its own thread, without any reference to this object.
    private static VoiceMixer? _mixer;
    private static int _updatesSinceAsked;
    private static int _askingThread;

    private readonly bool _hasSpeakers;
    private AudioStream _stream;
    private Task _opening = Task.CompletedTask;
    private long _opened;

    public DesktopSound()
    {
        HushAlsa();
        _hasSpeakers = Open();
        if (_hasSpeakers)
            _mixer = new((int)SamplesPerSecond);
        else
            Console.Error.WriteLine("There is no sound: this computer has no loudspeakers, or another program keeps them.");
    }

    public void Play(ReadOnlySpan<Voice> voices)
    {
        _mixer?.Take(voices);
        if (!_hasSpeakers || Interlocked.Increment(ref _updatesSinceAsked) < LongestSilence || !_opening.IsCompleted)
            return;
        // The sound server has stopped, and may return at any time. Connecting may take long, so it runs in the background.
        if (Stopwatch.GetElapsedTime(_opened) > Patience)
            _opening = Task.Run(() =>
            {
                Close();
                Open();
            });
    }

    public float? TimeOf(int id) => _mixer?.TimeOf(id);

    private bool Open()
    {
        _opened = Stopwatch.GetTimestamp();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return false;
        _stream = Raylib.LoadAudioStream(SamplesPerSecond, 32, 2);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
        return true;
    }

    /// Closes the device. The system's thread may still wait for a stopped server, and Raylib for that thread. Any signal wakes it.
    private void Close()
    {
        if (!Raylib.IsAudioDeviceReady())
            return;
        var closing = Task.Run(() =>
        {
            Raylib.UnloadAudioStream(_stream);
            Raylib.CloseAudioDevice();
        });
        if (closing.Wait(UsualClosing) || !OperatingSystem.IsLinux())
        {
            closing.Wait();
            return;
        }
        using var signal = PosixSignalRegistration.Create(PosixSignal.SIGWINCH, static _ => { });
        while (!closing.Wait(UsualClosing))
            _ = Signal(Environment.ProcessId, _askingThread, WindowChange);
    }

    public void Dispose()
    {
        _opening.Wait();
        _mixer = null;
        Close();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* samples, uint frames)
    {
        _updatesSinceAsked = 0;
        if (OperatingSystem.IsLinux())
            _askingThread = ThreadId();
        var to = new Span<float>(samples, (int)frames * 2);
        to.Clear();
        _mixer?.Mix(to);
        VoiceMixer.Squeeze(to);
    }

    /// On a machine without a sound card ALSA prints dozens of lines about it. The game's own single line is enough.
    private static void HushAlsa()
    {
        if (
            OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libasound.so.2", out var alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var setHandler)
        )
            ((delegate* unmanaged<delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>, int>)setHandler)(&Ignore);
    }

    [LibraryImport("libc", EntryPoint = "gettid")]
    private static partial int ThreadId();

    [LibraryImport("libc", EntryPoint = "tgkill")]
    private static partial int Signal(int process, int thread, int signal);

    /// The variable arguments after the last parameter are not read.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }
}
