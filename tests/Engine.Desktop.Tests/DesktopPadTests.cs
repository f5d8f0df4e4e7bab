/*
 * Checks how a game pad is read and how its keys are named, without a real device. Place acts as
 * the input device of the engine: it holds a DesktopPad and feeds it from a device name, a set of
 * pressed buttons and a table of axes that the tests change between updates.
 */
using Raylib_cs;

namespace Engine.Desktop.Tests;

public sealed class DesktopPadTests
{
    private readonly Place _place = new();

    [Theory]
    [InlineData("Xbox Wireless Controller", "LB")]
    [InlineData("DualSense Wireless Controller", "L1")]
    [InlineData("Whatever it is", "LB")]
    public void Shoulders_are_named_as_the_pad_prints_them(string device, string print)
    {
        using var engine = new EngineHost(new() { IsVirtual = true, Input = _place });
        // The pad asks for the name through a delegate, so a change after the engine has started
        // still counts. An unknown name gets the same print as the Xbox one.
        _place.Device = device;
        Assert.Equal(print, engine.Input.NameOf(Key.PadLeftShoulder));
    }

    [Fact]
    public void A_trigger_counts_once_it_was_seen_released()
    {
        using var engine = new EngineHost(new() { IsVirtual = true, Input = _place });
        engine.Update();
        Assert.Equal(0, _place.Pads); // a steering wheel: zeros everywhere
        Assert.False(engine.Input.IsAnyDown);

        // A pressed button makes it count as a pad, but both triggers still read 0, because a
        // missing axis gives 0.
        _place.Buttons.Add(GamepadButton.RightFaceDown);
        engine.Update();
        Assert.Equal(1, _place.Pads); // a pad without triggers
        Assert.True(engine.Input.IsDown(Key.PadSouth));
        Assert.False(engine.Input.IsDown(Key.PadRightTrigger));

        // A released trigger reads -1. Once that was seen, 0.5 counts as pressed; the left one has
        // only ever shown 0 and does not.
        _place.Axes[GamepadAxis.RightTrigger] = -1;
        engine.Update();
        _place.Axes[GamepadAxis.RightTrigger] = 0.5f;
        engine.Update();
        Assert.True(engine.Input.IsDown(Key.PadRightTrigger));
        Assert.False(engine.Input.IsDown(Key.PadLeftTrigger));

        // The axis still reads 0.5, but after Forget the trigger must be seen released again
        // before it counts.
        _place.Pad.Forget(); // another device is plugged in there
        engine.Update();
        Assert.False(engine.Input.IsDown(Key.PadRightTrigger));
    }

    private sealed class Place : IInputDevice
    {
        public readonly Dictionary<GamepadAxis, float> Axes = [];
        public readonly HashSet<GamepadButton> Buttons = [];
        public readonly DesktopPad Pad;

        /// <summary>
        /// The delegates read the current members at each call, so the pad is built here and not in
        /// a field initializer, which cannot use the instance.
        /// </summary>
        public Place() => Pad = new(() => Device, Buttons.Contains, axis => Axes.GetValueOrDefault(axis));

        public string Device { get; set; } = "";
        public int Pads { get; private set; }

        public void Read(InputReading reading)
        {
            Pad.Read(reading);
            // Keeps the count of the last reading for the tests to look at.
            Pads = reading.Pads;
        }

        public string NameOf(Key key) => Pad.NameOf(key);

        public void MovePointer(Vector2 to) { }

        public void Rumble(float deep, float high) { }
    }
}
