using Raylib_cs;
using Touch = Engine.Input.Touch;

namespace Engine.Desktop;

/// Keyboard, mouse, touches and up to four pads, which all control the same player.
public sealed class DesktopInput : IInputDevice
{
    private const int PadPlaces = 4;
    private const int SettlingPolls = 3;
    private const double PadPatience = 30; // seconds after its last use in which a pad still trembles
    private const double ClickLag = 0.01; // seconds by which the watch may see a press later than the window

    private static readonly (Key Key, KeyboardKey Raw)[] Keys =
    [
        .. Enumerable.Range(0, 26).Select(i => (Key.A + i, KeyboardKey.A + i)),
        .. Enumerable.Range(0, 10).Select(i => (Key.Digit0 + i, KeyboardKey.Zero + i)),
        .. Enumerable.Range(0, 12).Select(i => (Key.F1 + i, KeyboardKey.F1 + i)),
        (Key.Up, KeyboardKey.Up),
        (Key.Down, KeyboardKey.Down),
        (Key.Left, KeyboardKey.Left),
        (Key.Right, KeyboardKey.Right),
        (Key.Space, KeyboardKey.Space),
        (Key.Enter, KeyboardKey.Enter),
        (Key.Enter, KeyboardKey.KpEnter),
        (Key.Escape, KeyboardKey.Escape),
        (Key.Tab, KeyboardKey.Tab),
        (Key.Backspace, KeyboardKey.Backspace),
        (Key.Delete, KeyboardKey.Delete),
        (Key.LeftShift, KeyboardKey.LeftShift),
        (Key.RightShift, KeyboardKey.RightShift),
        (Key.LeftControl, KeyboardKey.LeftControl),
        (Key.RightControl, KeyboardKey.RightControl),
        (Key.LeftAlt, KeyboardKey.LeftAlt),
        (Key.RightAlt, KeyboardKey.RightAlt),
    ];

    private static readonly (Key Key, MouseButton Raw)[] Buttons =
    [
        (Key.MouseLeft, MouseButton.Left),
        (Key.MouseRight, MouseButton.Right),
        (Key.MouseMiddle, MouseButton.Middle),
        (Key.MouseBack, MouseButton.Back),
        (Key.MouseForward, MouseButton.Forward),
    ];

    private readonly DesktopWindow _window;
    private readonly HashSet<KeyboardKey> _tapped = [];
    private readonly HashSet<MouseButton> _clicked = [];
    private readonly double[] _pressedAt = new double[3];

    /// Forgotten whenever another keyboard or pad may be in use.
    private readonly Dictionary<Key, string> _names = [];
    private readonly ClickWatch _clicks = new(Raylib.GetTime);
    private readonly Dictionary<int, Vector2> _touches = [];
    private readonly IPadMotors? _motors =
        OperatingSystem.IsWindows() ? new WindowsMotors()
        : OperatingSystem.IsLinux() ? new LinuxMotors()
        : null;
    private readonly DesktopPad[] _pads =
    [
        .. Enumerable
            .Range(0, PadPlaces)
            .Select(place => new DesktopPad(
                () => Raylib.GetGamepadName_(place),
                button => Raylib.IsGamepadButtonDown(place, button),
                axis => Raylib.GetGamepadAxisMovement(place, axis)
            )),
    ];
    private int _padCount;
    private double _padHeld = double.NegativeInfinity;
    private Vector2 _moved;
    private Vector2 _wheel;
    private (bool IsInFront, bool IsCaught) _hold;
    private int _pollsToSettle;
    private bool _hasEntered;

    /// What Enter counts as until it is let go.
    private Key? _enter;

    public DesktopInput(DesktopWindow window)
    {
        _window = window;
        window.Polled += Gather;
    }

    public void Read(InputReading reading)
    {
        ReadKeys(reading);
        ReadMouse(reading);
        for (var place = 0; place < PadPlaces; place++)
            if (Raylib.IsGamepadAvailable(place))
                _pads[place].Read(reading);
            else
                _pads[place].Forget();
        ReadTouches(reading);
        if (_padCount != reading.Pads)
        {
            HasMotors = _motors?.Find() ?? false;
            _names.Clear();
        }
        _padCount = reading.Pads;
        if (Current.Input.Kind == InputKind.Pad)
            _padHeld = Raylib.GetTime();
    }

    public string NameOf(Key key)
    {
        if (!_names.TryGetValue(key, out var name))
            _names[key] = name =
                key is >= Key.A and <= Key.Z ? KeyLabels.Of((char)('A' + (key - Key.A)))
                : key is >= Key.PadLeftShoulder and <= Key.PadRightTrigger ? _pads.FirstOrDefault(pad => pad.IsPad)?.NameOf(key) ?? ""
                : "";
        return name;
    }

    public void MovePointer(Vector2 to)
    {
        var at = new Vector2(to.X, _window.Size.Y - to.Y) / Scale;
        Raylib.SetMousePosition((int)at.X, (int)at.Y);
    }

    public bool HasMotors { get; private set; }

    /// Does not vibrate a pad while the player uses the keys: it may lie on the table.
    public void Rumble(float deep, float high)
    {
        if (Raylib.GetTime() - _padHeld < PadPatience || (deep, high) == default)
            _motors?.Turn(deep, high);
    }

    /// Pixels per unit of the system's pointer position.
    private static Vector2 Scale =>
        new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight())
        / new Vector2(Math.Max(Raylib.GetScreenWidth(), 1), Math.Max(Raylib.GetScreenHeight(), 1));

    /// macOS does not tell that the pointer is in the window until it has once left it, and a captured pointer never does.
    private bool IsPointerInside
    {
        get
        {
            var at = Raylib.GetMousePosition();
            return Raylib.IsCursorOnScreen()
                || Raylib.IsCursorHidden()
                || !_hasEntered && at.X >= 0 && at.Y >= 0 && at.X < Raylib.GetScreenWidth() && at.Y < Raylib.GetScreenHeight();
        }
    }

    /// Collects the input since the last picture. Pictures and updates run at different rates: a key that was pressed and released between
    /// two updates is still reported, and only once.
    private void Gather()
    {
        _hasEntered |= Raylib.IsCursorOnScreen();
        while (Raylib.GetKeyPressed() is var key and not 0)
            _tapped.Add((KeyboardKey)key);
        foreach (var (_, raw) in Buttons)
            if (Raylib.IsMouseButtonPressed(raw))
                Click(raw);
        foreach (var (button, began) in _clicks.TakeTaps())
            if (_window.IsInFront && IsPointerInside && _pressedAt[button] < began - ClickLag)
                Click((MouseButton)button);
        // The system moves the pointer when it is captured, released, or returns from another window. Such moves are not the player's.
        var hold = (_window.IsInFront, (bool)Raylib.IsCursorHidden());
        if (_hold != hold || !_window.IsInFront)
        {
            _hold = hold;
            _pollsToSettle = SettlingPolls;
            _names.Clear();
        }
        if (_pollsToSettle > 0)
            _pollsToSettle--;
        else
        {
            _moved = _moved + Raylib.GetMouseDelta() * Scale;
            _wheel = _wheel + Raylib.GetMouseWheelMoveV();
        }
    }

    private void Click(MouseButton button)
    {
        _clicked.Add(button);
        if ((int)button < _pressedAt.Length)
            _pressedAt[(int)button] = Raylib.GetTime();
    }

    /// Reads the keys. Enter that is pressed while Alt is down counts as F11, which switches the full screen.
    private void ReadKeys(InputReading reading)
    {
        var isAltDown = Raylib.IsKeyDown(KeyboardKey.LeftAlt) || Raylib.IsKeyDown(KeyboardKey.RightAlt);
        var isEnterDown = false;
        foreach (var (key, raw) in Keys)
        {
            if (!Raylib.IsKeyDown(raw) && !_tapped.Contains(raw))
                continue;
            isEnterDown |= key == Key.Enter;
            reading.Press(key == Key.Enter ? _enter ??= isAltDown ? Key.F11 : key : key);
        }
        if (!isEnterDown)
            _enter = null;
        _tapped.Clear();
    }

    private void ReadMouse(InputReading reading)
    {
        foreach (var (key, raw) in Buttons)
            if (Raylib.IsMouseButtonDown(raw) || _clicked.Contains(raw))
                reading.Press(key);
        _clicked.Clear();
        var at = Raylib.GetMousePosition() * Scale;
        reading.Point(new(at.X, _window.Size.Y - at.Y));
        if (_moved != Vector2.Zero)
            reading.Move(Key.MouseMove, new(_moved.X, -_moved.Y));
        if (_wheel != Vector2.Zero)
            reading.Move(Key.MouseWheel, _wheel);
        _moved = default;
        _wheel = default;
    }

    private void ReadTouches(InputReading reading)
    {
        var count = Raylib.GetTouchPointCount();
        if (count == 0)
        {
            _touches.Clear();
            return;
        }
        for (var i = 0; i < count; i++)
        {
            var id = Raylib.GetTouchPointId(i);
            var at = Raylib.GetTouchPosition(i) * Scale;
            at.Y = _window.Size.Y - at.Y;
            var isNew = !_touches.TryGetValue(id, out var before);
            reading.Touch(new Touch(id, at, isNew ? default : at - before));
            _touches[id] = at;
        }
    }
}
