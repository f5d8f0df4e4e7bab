/*
 * Turns a finger's position on a ring into a direction whose parts lie between -1 and 1, and moves
 * the knob to match. A press and each drag go through OnDrag, which measures the push in radii,
 * lets HandleInput limit it, and then places the knob; a release sets both to zero. The derived
 * sticks differ in where the ring lies, when it is visible and whether it follows the finger. They
 * move the ring before calling the base press, because the push is measured from the ring's
 * centre.
 */
using Newtonsoft.Json;

namespace Korrin.UI;

public enum AxisOptions
{
    Both,
    Horizontal,
    Vertical,
}

/// A ring with a knob that a finger pushes around.
public abstract class Joystick : SceneComponent
{
    /// <summary>
    /// Keeps divisions by the length of the push away from zero.
    /// </summary>
    private const float LeastLength = 0.00001f;
    /// <summary>
    /// Half of a 45° sector, so that snapping divides the circle into eight equal directions.
    /// </summary>
    private const float Diagonal = 22.5f;
    private float _handleRange = 1;
    private float _deadZone;
    /// <summary>
    /// The push in radii of the ring, after dead zone and limit but before snapping.
    /// </summary>
    private Vector2 _input;
    private UiBox _baseRect = null!;

    public required UiBox Background { get; init; }
    public required UiBox Handle { get; init; }

    /// How far the knob goes, in radii of the ring.
    public float HandleRange
    {
        get => _handleRange;
        set => _handleRange = MathF.Abs(value);
    }

    /// A push shorter than this counts as zero; in radii.
    public float DeadZone
    {
        get => _deadZone;
        set => _deadZone = MathF.Abs(value);
    }
    public AxisOptions AxisOptions { get; set; }

    /// Rounds the axis to -1, 0 or 1.
    public bool SnapX { get; set; }
    public bool SnapY { get; set; }

    /// While it is false, touches are ignored, and the stick keeps its last value.
    [JsonIgnore]
    public bool IsEnabled { get; set; }
    public bool IsTouched { get; private set; }
    public float Horizontal => SnapX ? Snap(_input.X, isHorizontal: true) : _input.X;
    public float Vertical => SnapY ? Snap(_input.Y, isHorizontal: false) : _input.Y;
    public Vector2 Direction => new(Horizontal, Vertical);

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (!IsEnabled)
            return;
        IsTouched = true;
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        // A drag counts only after a press that was accepted. If the position cannot be converted,
        // the last value stays.
        if (!IsEnabled || !IsTouched || !Background.TryToLocal(pointer.Position, out var point))
            return;
        var radius = Background.Size / 2;
        // On a ring 200 wide, a finger 50 to the right of the centre gives X = 0.5. Each axis has
        // its own radius, so the ring need not be round.
        _input = (point - Background.Area.Center) / radius;
        // The unused axis is cleared before the length is taken, so movement along it counts
        // neither for the dead zone nor for the limit.
        if (AxisOptions == AxisOptions.Horizontal)
            _input.Y = 0;
        else if (AxisOptions == AxisOptions.Vertical)
            _input.X = 0;
        var length = _input.Length();
        HandleInput(length, length > LeastLength ? _input / length : Vector2.Zero, radius);
        // Must follow HandleInput, which may change _input. With a radius of 100 and a HandleRange
        // of 1, a finger 150 away leaves the knob at 100.
        Handle.Offset = _input * radius * HandleRange;
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        if (!IsEnabled)
            return;
        IsTouched = false;
        _input = Vector2.Zero;
        Handle.Offset = Vector2.Zero;
    }

    /// The ring's place while no finger touches it.
    [JsonIgnore]
    public virtual Vector2 InitialAnchoredPosition
    {
        get;
        set
        {
            // Moves the ring at once, even under a finger.
            field = value;
            Background.Offset = value;
        }
    }

    protected override void OnCreated()
    {
        _baseRect = Get<UiBox>();
        var area = GetOrAdd<PointerArea>();
        area.Pressed += OnPointerDown;
        area.Dragged += OnDrag;
        area.Released += OnPointerUp;
        IsEnabled = true;
        // With centred pivots and anchors, an offset of zero puts the knob in the middle of the
        // ring.
        Background.Pivot = Handle.Pivot = new(0.5f);
        Handle.Anchors = Anchor.Center;
        Handle.Offset = Vector2.Zero;
    }

    protected virtual void HandleInput(float magnitude, Vector2 normalised, Vector2 radius)
    {
        // The border itself belongs to the dead zone. Pushes beyond it are not rescaled: with a
        // DeadZone of 0.2, a push of 0.3 stays 0.3. Above 1 only the direction is kept.
        if (magnitude <= DeadZone)
            _input = Vector2.Zero;
        else if (magnitude > 1)
            _input = normalised;
    }

    /// The offset that moves the ring under a finger.
    protected Vector2 ScreenPointToAnchoredPosition(Vector2 screenPosition) =>
        _baseRect.TryToLocal(screenPosition, out var point)
            ? point - _baseRect.Area.Min - Background.Anchors.Max * _baseRect.Size
            : Vector2.Zero;

    private float Snap(float value, bool isHorizontal)
    {
        // With a single axis there is no diagonal to tell apart, so the sign alone decides.
        if (value == 0 || AxisOptions != AxisOptions.Both)
            return MathF.Sign(value);
        // The angle from straight up, 0 to 180 degrees, the same for left and right. The clamp
        // keeps rounding errors out of Acos, which gives NaN outside -1 to 1.
        var fromUp = float.Degrees(MathF.Acos(Math.Clamp(_input.Y / MathF.Max(_input.Length(), LeastLength), -1, 1)));
        // X counts from 22.5° to 157.5°, Y up to 67.5° and from 112.5°. At 10° only Y counts, at
        // 80° only X, and at 45° both, which gives a diagonal.
        var counts = isHorizontal ? fromUp is >= Diagonal and <= 180 - Diagonal : fromUp is <= 90 - Diagonal or >= 90 + Diagonal;
        return counts ? MathF.Sign(value) : 0;
    }
}

/// A stick with a fixed place.
public sealed class FixedJoystick : Joystick;

/// A stick that jumps under the finger, and back to its place afterwards.
public sealed class FloatingJoystick : Joystick
{
    public override void OnPointerDown(PointerEvent pointer)
    {
        // The ring goes under the finger first, so the push measured by the base starts near zero.
        Background.Offset = ScreenPointToAnchoredPosition(pointer.Position);
        base.OnPointerDown(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        Background.Offset = InitialAnchoredPosition;
        base.OnPointerUp(pointer);
    }

    /// <summary>
    /// Also brings the ring home if the stick was disabled during a touch.
    /// </summary>
    protected override void OnEnabled() => Background.Offset = InitialAnchoredPosition;
}

/// A stick that can follow a finger that moves far away.
public abstract class FollowingJoystick : Joystick
{
    /// <summary>
    /// At 1 the ring starts to follow when the finger crosses its rim.
    /// </summary>
    private float _moveThreshold = 1;

    /// In radii of the ring.
    public float MoveThreshold
    {
        get => _moveThreshold;
        set => _moveThreshold = MathF.Abs(value);
    }

    /// <summary>
    /// Lets a derived stick switch the following off without replacing HandleInput.
    /// </summary>
    protected virtual bool IsFollowing => true;

    protected override void HandleInput(float magnitude, Vector2 normalised, Vector2 radius)
    {
        // Moves the ring by the excess only. With a radius of 100 and a threshold of 1, a push of
        // 1.5 to the right moves it by 50, which leaves the finger on the rim. The base still gets
        // 1.5 and cuts the value to 1.
        if (IsFollowing && magnitude > MoveThreshold)
            Background.Offset += normalised * (magnitude - MoveThreshold) * radius;
        base.HandleInput(magnitude, normalised, radius);
    }
}

/// A stick that is visible only under the finger, and follows a finger that moves far away.
public sealed class DynamicJoystick : FollowingJoystick
{
    public override void OnPointerDown(PointerEvent pointer)
    {
        // Placed before it is shown, so the ring does not appear at the spot of the last touch.
        Background.Offset = ScreenPointToAnchoredPosition(pointer.Position);
        Background.SceneObject.IsActive = true;
        base.OnPointerDown(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        Background.SceneObject.IsActive = false;
        base.OnPointerUp(pointer);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Hidden from the start, since no finger touches it yet.
        Background.SceneObject.IsActive = false;
    }
}

/// <summary>
/// In VariableJoystick, Floating and Dynamic both show the ring under the finger and hide it on
/// release; only Dynamic also follows.
/// </summary>
public enum JoystickType
{
    Fixed,
    Floating,
    Dynamic,
}

/// Behaves like one of the other sticks, depending on its mode.
public sealed class VariableJoystick : FollowingJoystick
{
    /// <summary>
    /// The mode at creation. SetMode changes Mode and leaves this value alone.
    /// </summary>
    public JoystickType JoystickType { get; init; }

    private JoystickType Mode { get; set; }
    protected override bool IsFollowing => Mode == JoystickType.Dynamic;

    public void SetMode(JoystickType type)
    {
        Mode = type;
        // Another mode may have left the ring where the last touch was, so a fixed ring is put
        // back in its place.
        if (type == JoystickType.Fixed)
            Background.Offset = InitialAnchoredPosition;
        Background.SceneObject.IsActive = type == JoystickType.Fixed;
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        if (Mode != JoystickType.Fixed)
        {
            Background.Offset = ScreenPointToAnchoredPosition(pointer.Position);
            Background.SceneObject.IsActive = true;
        }
        base.OnPointerDown(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        // The ring is hidden but not moved back, because the next press places it anew.
        if (Mode != JoystickType.Fixed)
            Background.SceneObject.IsActive = false;
        base.OnPointerUp(pointer);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Takes the ring's present offset as its home. This must precede SetMode, which in Fixed
        // mode moves the ring to that home.
        InitialAnchoredPosition = Background.Offset;
        SetMode(JoystickType);
    }
}
