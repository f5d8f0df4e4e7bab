using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Desktop.Sounds;
using Raylib_cs;

namespace Engine.Desktop;

/// Mixes the playing sounds into the computer's loudspeakers. Without any, the game is silent and goes on until some are plugged in.
public sealed unsafe partial class DesktopSound : ISoundDevice, IDisposable
{
    private const uint SamplesPerSecond = 48000;

    private const int UsualClosing = 100; // the most milliseconds that closing a working device takes
    private const int LongestEnd = 1000; // the most milliseconds that the game's end waits for it
    private const int WindowChange = 28; // SIGWINCH, a signal that programs ignore by default
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    // The system asks for samples on its own thread, without any reference to this object.
    private static VoiceMixer? _mixer;
    private static int _askingThread;

    private AudioStream _stream;

    /// A sound server that hangs may answer after a minute, or never. So the device is opened and closed in the background.
    private Task _opening;
    private long _opened;

    public DesktopSound()
    {
        HushAlsa();
        _mixer = new((int)SamplesPerSecond);
        _opening = Task.Run(() =>
        {
            if (!Open())
                Console.Error.WriteLine("There is no sound: this computer has no loudspeakers, or another program keeps them.");
        });
    }

    public void Play(ReadOnlySpan<Voice> voices)
    {
        if (_mixer is not { } mixer)
            return;
        mixer.Take(voices);
        if (mixer.IsHeard || !_opening.IsCompleted || Stopwatch.GetElapsedTime(_opened) < Patience)
            return;
        // No loudspeakers, or a sound server that has stopped: both may come at any time.
        _opening = Task.Run(() =>
        {
            Close();
            Open();
        });
    }

    public float? TimeOf(int id) => _mixer?.TimeOf(id);

    private bool Open()
    {
        Raylib.InitAudioDevice();
        _opened = Stopwatch.GetTimestamp();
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

    /// Leaves the closing to the system if the sound server hangs.
    public void Dispose()
    {
        _mixer = null;
        Task.Run(() =>
            {
                _opening.Wait();
                Close();
            })
            .Wait(LongestEnd);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* samples, uint frames)
    {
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
