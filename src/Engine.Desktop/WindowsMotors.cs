using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Windows moves the motors of all pads that follow its own design. Others have none that a program could reach.
internal sealed partial class WindowsMotors : IPadMotors
{
    private const uint Pads = 4;

    private readonly bool[] _isThere = new bool[Pads];

    public bool Find()
    {
        for (var pad = 0u; pad < Pads; pad++)
            _isThere[pad] = Set(pad, default);
        return Array.IndexOf(_isThere, true) >= 0;
    }

    public void Turn(float deep, float high)
    {
        // To ask for a pad that is not there takes Windows some milliseconds.
        for (var pad = 0u; pad < Pads; pad++)
            if (_isThere[pad])
                _isThere[pad] = Set(pad, new((ushort)(deep * ushort.MaxValue), (ushort)(high * ushort.MaxValue)));
    }

    private static bool Set(uint pad, Speeds speeds)
    {
        try
        {
            return XInputSetState(pad, speeds) == 0;
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            return false; // a Windows without its parts for games
        }
    }

    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct Speeds(ushort Deep, ushort High);

    [LibraryImport("xinput1_4")]
    private static partial uint XInputSetState(uint pad, in Speeds speeds);
}
