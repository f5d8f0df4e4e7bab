namespace Engine.Input;

/// A gamepad as a mouse: the right stick moves the pointer, the lower button is the left one.
public sealed class VirtualMouse : SceneComponent
{
    /// Heights of the screen a second at full tilt. A little tilt is for small things.
    private const float Speed = 0.9f;

    /// Pixels from where the gamepad has put the pointer: further away somebody has moved the real mouse.
    private const float Slack = 2;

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
        var stick = input.Movement(Key.PadRightStick);
        if (stick == Vector2.Zero)
            return;
        if (Vector2.Distance(_at, input.Pointer) > Slack)
            _at = input.Pointer;
        var size = Current.Screen.Size;
        MoveTo(Vector2.Clamp(_at + stick * stick.Length() * (Speed * size.Y * Current.Clock.RealDelta), Vector2.Zero, size));
    }
}
