using Raylib_cs;

namespace Engine.Desktop.Tests;

public sealed class DesktopPadTests
{
    private readonly Place _place = new();

    [Fact]
    public void A_trigger_counts_once_it_was_seen_released()
    {
        using var engine = new EngineHost(new() { IsVirtual = true, Input = _place });
        engine.Update();
        Assert.Equal(0, _place.Pads); // a steering wheel: zeros everywhere
        Assert.False(engine.Input.IsAnyDown);

        _place.Buttons.Add(GamepadButton.RightFaceDown);
        engine.Update();
        Assert.Equal(1, _place.Pads); // a pad without triggers
        Assert.True(engine.Input.IsDown(Key.PadSouth));
        Assert.False(engine.Input.IsDown(Key.PadRightTrigger));

        _place.Axes[GamepadAxis.RightTrigger] = -1;
        engine.Update();
        _place.Axes[GamepadAxis.RightTrigger] = 0.5f;
        engine.Update();
        Assert.True(engine.Input.IsDown(Key.PadRightTrigger));
        Assert.False(engine.Input.IsDown(Key.PadLeftTrigger));

        _place.Pad.Forget(); // another device is plugged in there
        engine.Update();
        Assert.False(engine.Input.IsDown(Key.PadRightTrigger));
    }

    private sealed class Place : IInputDevice
    {
        public readonly Dictionary<GamepadAxis, float> Axes = [];
        public readonly HashSet<GamepadButton> Buttons = [];
        public readonly DesktopPad Pad;

        public Place() => Pad = new(Buttons.Contains, axis => Axes.GetValueOrDefault(axis));

        public int Pads { get; private set; }

        public void Read(InputReading reading)
        {
            Pad.Read(reading);
            Pads = reading.Pads;
        }

        public string NameOf(Key key) => "";

        public void MovePointer(Vector2 to) { }

        public void Rumble(float deep, float high) { }
    }
}
