using System.Globalization;

namespace Engine.Input;

/// A player made of code or of a short text, for tests and playthroughs. Buttons are named by action or by key.
/// In a text each line is done at once and goes on by itself; only "wait" lets time pass:
/// <code>
/// move 0 1          push the stick until it is moved again
/// turn 1 0          the same with the right stick
/// press Jump        a short press; press Jump 0.8 is a long one
/// hold WebSwing     until release WebSwing
/// look 300 0 0.5    move the mouse that many pixels, within that time
/// touch 300 200     put a finger there, or drag it there, until lift
/// unplug            pull out the pad, until plug
/// wait 2
/// </code>
public sealed class ScriptedInput : IInputDevice
{
    private const float ShortPress = 0.1f;
    private const int Finger = 1;

    private readonly Dictionary<Key, double> _held = [];
    private readonly List<(Vector2 Speed, double End)> _looks = [];
    private readonly Queue<string> _lines = [];
    private Vector2 _stick;
    private Vector2 _rightStick;
    private Vector2? _pointer;
    private Vector2? _finger;
    private Vector2 _fingerMoved;
    private double _now;
    private double _wakesAt;

    /// Whether every line of the text is done and no key is down.
    public bool IsDone => _lines.Count == 0 && _wakesAt <= _now && _held.Count == 0 && _looks.Count == 0;

    /// Whether a pad is connected. An unplugged pad presses and pushes nothing.
    public bool HasPad { get; set; } = true;

    /// The strength of the pad's vibration: that of the stronger motor.
    public float Trembling { get; private set; }

    public void Press(string button, float seconds = ShortPress) => Press(KeyOf(button), seconds);

    public void Press(Key key, float seconds = ShortPress) => _held[key] = _now + seconds;

    public void Hold(string button) => Hold(KeyOf(button));

    public void Hold(Key key) => _held[key] = double.PositiveInfinity;

    public void Release(string button) => Release(KeyOf(button));

    public void Release(Key key) => _held.Remove(key);

    public void ReleaseAll() => _held.Clear();

    /// Pushes the left stick in a direction until the next call: x right, y forward.
    public void Move(Vector2 direction) => _stick = direction;

    /// Moves the mouse by so many pixels, at once or over some time.
    public void Look(Vector2 pixels, float seconds = 0) => _looks.Add((pixels / Math.Max(seconds, Step), _now + Math.Max(seconds, Step)));

    public void Point(Vector2 at) => _pointer = at;

    /// Puts a finger on the screen, or moves the finger that is there.
    public void Touch(Vector2 at)
    {
        _fingerMoved = at - (_finger ?? at);
        _finger = at;
    }

    public void Lift() => _finger = null;

    /// Runs the lines from the next update on.
    public void Play(string script)
    {
        foreach (var line in script.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            if (line[0] != '#')
                _lines.Enqueue(line);
    }

    void IInputDevice.Read(InputReading reading)
    {
        while (_wakesAt <= _now + Step / 2 && _lines.TryDequeue(out var line))
            Do(line);

        reading.Pads = HasPad ? 1 : 0;
        foreach (var (key, end) in _held)
        {
            if (HasPad || !key.IsOnPad)
                reading.Press(key);
            if (end <= _now + Step * 1.5)
                _held.Remove(key);
        }
        if (HasPad && _stick != Vector2.Zero)
            reading.Move(Key.PadLeftStick, _stick);
        if (HasPad && _rightStick != Vector2.Zero)
            reading.Move(Key.PadRightStick, _rightStick);
        if (_pointer is { } at)
            reading.Point(at);
        if (_finger is { } touched)
            reading.Touch(new(Finger, touched, _fingerMoved));
        _fingerMoved = Vector2.Zero;
        foreach (var (speed, _) in _looks)
            reading.Move(Key.MouseMove, speed * Step);
        if (_looks.Count > 0)
            _looks.RemoveAll(look => look.End <= _now + Step * 1.5);
        _now += Step;
    }

    string IInputDevice.NameOf(Key key) => "";

    void IInputDevice.MovePointer(Vector2 to) => Point(to);

    void IInputDevice.Rumble(float deep, float high) => Trembling = Math.Max(deep, high);

    private static float Step => Current.Clock.RealDelta > 0 ? Current.Clock.RealDelta : 1 / 60f;

    private static Key KeyOf(string button)
    {
        if (Current.Input.Map.Actions.TryGetValue(button, out var bindings) && bindings.Count > 0)
            return bindings[0].Key;
        return Enum.TryParse<Key>(button, out var key) ? key : throw new ArgumentException($"'{button}' is neither an action nor a key.");
    }

    private void Do(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        switch (words)
        {
            case ["wait", _]:
                _wakesAt = Math.Max(_now, _wakesAt) + Number(1);
                break;
            case ["press", var button]:
                Press(button);
                break;
            case ["press", var button, _]:
                Press(button, Number(2));
                break;
            case ["hold", var button]:
                Hold(button);
                break;
            case ["release", var button]:
                Release(button);
                break;
            case ["move", _, _]:
                Move(new(Number(1), Number(2)));
                break;
            case ["turn", _, _]:
                _rightStick = new(Number(1), Number(2));
                break;
            case ["look", _, _]:
                Look(new(Number(1), Number(2)));
                break;
            case ["look", _, _, _]:
                Look(new(Number(1), Number(2)), Number(3));
                break;
            case ["touch", _, _]:
                Touch(new(Number(1), Number(2)));
                break;
            case ["lift"]:
                Lift();
                break;
            case ["unplug"]:
                HasPad = false;
                break;
            case ["plug"]:
                HasPad = true;
                break;
            case ["point", _, _]:
                Point(new(Number(1), Number(2)));
                break;
            default:
                throw new FormatException(
                    $"'{line}' is no step of a script. The steps are wait, press, hold, release, move, turn, look, point, touch, lift, plug and unplug."
                );
        }

        float Number(int index) =>
            float.TryParse(words[index], CultureInfo.InvariantCulture, out var number)
                ? number
                : throw new FormatException($"'{words[index]}' in '{line}' is no number.");
    }
}
