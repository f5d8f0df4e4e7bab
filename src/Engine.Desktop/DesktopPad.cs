using Raylib_cs;

namespace Engine.Desktop;

/// One of the places where the system lists game devices. Steering wheels and flight sticks are listed there, too, but they are no pads: the
/// window library reports 0 for everything on them.
internal sealed class DesktopPad(Func<string> getName, Func<GamepadButton, bool> isDown, Func<GamepadAxis, float> read)
{
    private const float TriggerRest = 0.12f;

    private static readonly (Key Key, GamepadButton Raw)[] Buttons =
    [
        (Key.PadSouth, GamepadButton.RightFaceDown),
        (Key.PadEast, GamepadButton.RightFaceRight),
        (Key.PadWest, GamepadButton.RightFaceLeft),
        (Key.PadNorth, GamepadButton.RightFaceUp),
        (Key.PadUp, GamepadButton.LeftFaceUp),
        (Key.PadDown, GamepadButton.LeftFaceDown),
        (Key.PadLeft, GamepadButton.LeftFaceLeft),
        (Key.PadRight, GamepadButton.LeftFaceRight),
        (Key.PadLeftShoulder, GamepadButton.LeftTrigger1),
        (Key.PadRightShoulder, GamepadButton.RightTrigger1),
        (Key.PadLeftStickPress, GamepadButton.LeftThumb),
        (Key.PadRightStickPress, GamepadButton.RightThumb),
        (Key.PadStart, GamepadButton.MiddleRight),
        (Key.PadBack, GamepadButton.MiddleLeft),
    ];

    private bool _hasLeftTrigger;
    private bool _hasRightTrigger;

    public bool IsPad { get; private set; }

    /// The print on a shoulder or a trigger; empty where it is the usual one.
    public string NameOf(Key key)
    {
        var device = getName();
        string[] prints =
            device.Contains("Xbox") ? []
            : device.Contains("Wireless Controller") || device.Contains("PLAYSTATION") ? ["L1", "R1", "L2", "R2"]
            : device.Contains("Pro Controller") ? ["L", "R", "ZL", "ZR"]
            : [];
        return prints.ElementAtOrDefault(key - Key.PadLeftShoulder) ?? "";
    }

    public void Read(InputReading reading)
    {
        foreach (var (key, raw) in Buttons)
            if (isDown(raw))
            {
                reading.Press(key);
                IsPad = true;
            }
        ReadStick(reading, Key.PadLeftStick, GamepadAxis.LeftX, GamepadAxis.LeftY);
        ReadStick(reading, Key.PadRightStick, GamepadAxis.RightX, GamepadAxis.RightY);
        ReadTrigger(reading, Key.PadLeftTrigger, GamepadAxis.LeftTrigger, ref _hasLeftTrigger);
        ReadTrigger(reading, Key.PadRightTrigger, GamepadAxis.RightTrigger, ref _hasRightTrigger);
        if (IsPad)
            reading.Pads++;
    }

    /// Called while nothing is plugged in here: the next device may be another one.
    public void Forget() => IsPad = _hasLeftTrigger = _hasRightTrigger = false;

    private void ReadStick(InputReading reading, Key key, GamepadAxis x, GamepadAxis y)
    {
        var way = new Vector2(read(x), -read(y));
        if (way == Vector2.Zero)
            return;
        reading.Move(key, way);
        IsPad = true;
    }

    /// A released trigger reads -1 and a missing one 0, as if it were pulled half-way. So a trigger counts once it was seen released.
    private void ReadTrigger(InputReading reading, Key key, GamepadAxis axis, ref bool isThere)
    {
        var strength = (read(axis) + 1) / 2;
        if (strength <= TriggerRest)
            IsPad = isThere = true;
        else if (isThere)
            reading.Press(key, strength);
    }
}
