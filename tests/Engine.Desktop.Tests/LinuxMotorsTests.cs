/*
 * Runs LinuxMotors against a temporary folder of empty files and a delegate in place of the system
 * call. AddDevice lays down a file, Find asks Answer whether it can rumble, and Turn then uploads
 * an effect, which Answer copies into _effects, and writes an event into the file, which ReadEvent
 * decodes. Setting _isPulledOut makes every later request fail, as for a device that has gone.
 */
using System.Buffers.Binary;
using Microsoft.Win32.SafeHandles;

namespace Engine.Desktop.Tests;

/// Ordinary files stand in for those of the devices, and this class for the part of the system that answers about them.
public sealed unsafe class LinuxMotorsTests : IDisposable
{
    private const short Number = 3; // what the system calls the effect

    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly List<byte[]> _effects = [];
    private bool _isPulledOut;

    [Fact]
    public void A_pad_gets_an_effect_with_two_strengths_and_plays_it()
    {
        var pad = AddDevice("event7");
        var motors = new LinuxMotors(_folder, Answer);
        Assert.True(motors.Find());

        motors.Turn(0.5f, 1);
        // Number -1 asks for a new effect. Half strength is 0.5 * 65535 = 32767.5, cut to 32767.
        Assert.Equal((0x50, -1, 32767, 65535), Read(_effects[0]));
        Assert.Equal((0x15, Number, 1), ReadEvent(pad));

        motors.Turn(0, 0);
        Assert.Equal((0x50, Number, 0, 0), Read(_effects[1])); // the same effect, changed
        Assert.Equal((0x15, Number, 0), ReadEvent(pad));

        _isPulledOut = true;
        // Answer returns before it records anything, so the count stays at 2, and neither call may
        // throw.
        motors.Turn(1, 1);
        motors.Turn(1, 1);
        Assert.Equal(2, _effects.Count);
    }

    [Fact]
    public void Devices_without_motors_are_left_alone()
    {
        var keyboard = AddDevice("event1");
        Assert.False(new LinuxMotors(_folder, static (_, _, _) => 0).Find());
        Assert.False(new LinuxMotors(_folder, static (_, _, _) => -1).Find());
        Assert.False(new LinuxMotors(Path.Combine(_folder, "none"), Answer).Find());
        Assert.Empty(File.ReadAllBytes(keyboard));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private string AddDevice(string name)
    {
        var path = Path.Combine(_folder, name);
        File.WriteAllBytes(path, []);
        return path;
    }

    private int Answer(SafeFileHandle file, uint request, void* data)
    {
        if (_isPulledOut)
            return -1;
        // Bits are counted from the lowest of byte 0: 0x50 is 80, and 80 / 8 is byte 10 with no
        // remainder, so bit 0.
        if (request == LinuxMotors.ReadEffects)
            ((byte*)data)[10] = 1; // the bit of rumble, 0x50
        if (request != LinuxMotors.SendEffect)
            return 0;
        // Copied before the number is filled in, so the first record still shows the -1 that was
        // sent.
        _effects.Add(new Span<byte>(data, 48).ToArray());
        ((short*)data)[1] = Number;
        return 0;
    }

    /// Kind, number, deep and high.
    private static (int, int, int, int) Read(ReadOnlySpan<byte> effect) =>
        (
            BinaryPrimitives.ReadUInt16LittleEndian(effect),
            BinaryPrimitives.ReadInt16LittleEndian(effect[2..]),
            BinaryPrimitives.ReadUInt16LittleEndian(effect[16..]),
            BinaryPrimitives.ReadUInt16LittleEndian(effect[18..])
        );

    /// Kind, number and value.
    private static (int, int, int) ReadEvent(string path)
    {
        using var file = File.Open(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        // The first 16 bytes hold the time, which is not compared.
        var written = new byte[24];
        file.ReadExactly(written);
        return (BitConverter.ToUInt16(written, 16), BitConverter.ToUInt16(written, 18), BitConverter.ToInt32(written, 20));
    }
}
