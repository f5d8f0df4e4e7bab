using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Engine.Desktop;

/// Linux moves a pad's motors by effects that are sent to the pad's own file, and then played by an event written into it.
/// The system lets whoever sits at the computer open the files of gamepads.
internal sealed unsafe partial class LinuxMotors(string folder, LinuxMotors.Control control) : IPadMotors
{
    /// Sends a request to a device file. The result is below 0 if it was refused. The system's own function is `ioctl`.
    internal delegate int Control(SafeFileHandle file, uint request, void* data);

    // Names and numbers of linux/input.h.
    internal const uint ReadEffects = 0x80104535; // EVIOCGBIT(EV_FF, 16)
    internal const uint SendEffect = 0x40304580; // EVIOCSFF
    private const int Rumble = 0x50; // FF_RUMBLE
    private const ushort EffectEvent = 0x15; // EV_FF

    /// Milliseconds after which the pad stops by itself. The game ends a pulse sooner, unless it has died.
    private const ushort Longest = 12000;

    private readonly List<Pad> _pads = [];

    public LinuxMotors()
        : this("/dev/input", static (file, request, data) => Ask(file, request, data)) { }

    public bool Find()
    {
        _pads.ForEach(static pad => pad.File.Dispose());
        _pads.Clear();
        if (!Directory.Exists(folder))
            return false;
        foreach (var path in Directory.EnumerateFiles(folder, "event*"))
            if (Open(path) is { } file)
                _pads.Add(new(file));
        return _pads.Count > 0;
    }

    public void Turn(float deep, float high)
    {
        for (var i = _pads.Count - 1; i >= 0; i--)
            if (!Turn(_pads[i], deep, high))
            {
                _pads[i].File.Dispose(); // it was pulled out
                _pads.RemoveAt(i);
            }
    }

    private bool Turn(Pad pad, float deep, float high)
    {
        var effect = new Effect
        {
            Kind = Rumble,
            Id = pad.Effect,
            Length = Longest,
            Deep = (ushort)(deep * ushort.MaxValue),
            High = (ushort)(high * ushort.MaxValue),
        };
        if (control(pad.File, SendEffect, &effect) < 0)
            return false;
        pad.Effect = effect.Id;
        var play = new Event
        {
            Kind = EffectEvent,
            Code = (ushort)effect.Id,
            Value = deep > 0 || high > 0 ? 1 : 0,
        };
        try
        {
            RandomAccess.Write(pad.File, new ReadOnlySpan<byte>(&play, sizeof(Event)), 0);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    /// Opens the file of a device that can tremble. Most are keyboards and the like, which the system keeps to itself.
    private SafeFileHandle? Open(string path)
    {
        try
        {
            var file = File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
            var effects = stackalloc byte[16];
            if (control(file, ReadEffects, effects) >= 0 && (effects[Rumble / 8] & 1 << Rumble % 8) != 0)
                return file;
            file.Dispose();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The system lets players open only gamepads.
        }
        return null;
    }

    private sealed class Pad(SafeFileHandle file)
    {
        public SafeFileHandle File => file;

        /// The number that the pad has given to the effect; -1 asks for a new one.
        public short Effect { get; set; } = -1;
    }

    /// `struct ff_effect`
    [StructLayout(LayoutKind.Explicit, Size = 48)]
    private struct Effect
    {
        [FieldOffset(0)]
        public ushort Kind;

        [FieldOffset(2)]
        public short Id;

        [FieldOffset(10)]
        public ushort Length;

        [FieldOffset(16)]
        public ushort Deep;

        [FieldOffset(18)]
        public ushort High;
    }

    /// `struct input_event`, whose first 16 bytes are a time that only the system writes.
    [StructLayout(LayoutKind.Explicit, Size = 24)]
    private struct Event
    {
        [FieldOffset(16)]
        public ushort Kind;

        [FieldOffset(18)]
        public ushort Code;

        [FieldOffset(20)]
        public int Value;
    }

    [LibraryImport("libc", EntryPoint = "ioctl")]
    private static partial int Ask(SafeFileHandle file, uint request, void* data);
}
