namespace Engine.Input;

/// Lets a gamepad work as a mouse: its sticks and arrow buttons move the pointer, its lower button is the left mouse button. While a widget
/// has the focus, only the right stick moves the pointer: the others move the focus.
public sealed class VirtualMouse : SceneComponent
{
    /// Screen heights a second at full tilt. A small tilt moves the pointer slowly, for small things.
    private const float Speed = 0.9f;

    /// Pixels between the pointer and the place where the gamepad has put it. If it is farther away, the real mouse was moved.
    private const float Slack = 2;

    private static readonly (Key Key, Vector2 Way)[] Arrows =
    [
        (Key.PadUp, new(0, 1)),
        (Key.PadDown, new(0, -1)),
        (Key.PadLeft, new(-1, 0)),
        (Key.PadRight, new(1, 0)),
    ];

    private Vector2 _at;

    public void MoveTo(Vector2 to)
    {
        _at = to;
        Current.Input.MovePointer(to);
    }

    internal override void BeginWork() => Current.Input.VirtualMouse = this;

    internal override void EndWork()
    {
        if (Current.Input.VirtualMouse == this)
            Current.Input.VirtualMouse = null;
    }

    internal void Act(InputState input, InputReading reading)
    {
        if (reading.Strength(Key.PadSouth) > 0)
            reading.Press(Key.MouseLeft, reading.Strength(Key.PadSouth));
        var stick = Way(input, reading);
        if (stick == Vector2.Zero)
            return;
        if (reading.Pointer is { } pointer && Vector2.Distance(_at, pointer) > Slack)
            _at = pointer;
        var size = Current.Screen.Size;
        MoveTo(Vector2.Clamp(_at + stick * stick.Length() * (Speed * size.Y * Current.Clock.RealDelta), Vector2.Zero, size));
    }

    private static Vector2 Way(InputState input, InputReading reading)
    {
        var way = input.Movement(Key.PadRightStick);
        if (Current.Ui.Focus is not null)
            return way;
        way += input.Movement(Key.PadLeftStick);
        foreach (var (key, arrow) in Arrows)
            way += arrow * reading.Strength(key);
        return way.LengthSquared() > 1 ? Vector2.Normalize(way) : way;
    }
}
