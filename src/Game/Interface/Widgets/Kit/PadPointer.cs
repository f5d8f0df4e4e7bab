namespace Korrin.UI;

/// A ring at the place where a gamepad points: the system's cursor is too small to be seen from a sofa.
public sealed class PadPointer : DrawnWidget
{
    private const float Radius = 30;

    private Vector2? _at;

    protected override void OnLateFrame() =>
        Change(ref _at, Input is { Kind: InputKind.Pad, VirtualMouse: not null } && Box.TryToLocal(Input.Pointer, out var at) ? at : null);

    protected override void Draw(UiPen pen)
    {
        if (_at is not { } at)
            return;
        Ring(Radius + 3, Theme.Night, 13);
        Ring(Radius, Theme.Energy, 7);

        void Ring(float radius, Color ink, float width) =>
            pen.Shape(
                new UiShape(Rect.Around(at, new(2 * radius)), ink with { A = 0 })
                {
                    Radius = radius,
                    Outline = width,
                    OutlineColor = ink,
                }
            );
    }
}
