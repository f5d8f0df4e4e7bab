using Newtonsoft.Json;

namespace Korrin.UI;

/// A surface that turns the camera: it adds up the drags of a finger, in widths of the screen.
public sealed class RotationJoystick : SceneComponent
{
    private Vector2 _lastTouchPosition;

    public float SensitivityX { get; init; } = 100;
    public float SensitivityY { get; init; } = 30;
    public bool InverseY { get; init; }

    /// The sum of all drags. The reader sets it back to zero.
    [JsonIgnore]
    public Vector2 InputRotation { get; set; }
    public bool IsDrag { get; private set; }

    public void OnPointerDown(PointerEvent pointer)
    {
        IsDrag = true;
        _lastTouchPosition = NormalizePoint(pointer.Position);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!IsDrag)
            return;
        var at = NormalizePoint(pointer.Position);
        InputRotation += (at - _lastTouchPosition) * new Vector2(SensitivityX, InverseY ? -SensitivityY : SensitivityY);
        _lastTouchPosition = at;
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        IsDrag = false;
        _lastTouchPosition = Vector2.Zero;
        InputRotation = Vector2.Zero;
    }

    public static Vector2 NormalizePoint(Vector2 position) => position / Screen.Size.X;

    protected override void OnCreated()
    {
        var area = GetOrAdd<PointerArea>();
        area.Pressed += OnPointerDown;
        area.Dragged += OnDrag;
        area.Released += OnPointerUp;
    }
}
