namespace Engine.UI;

/// Moves the focus between widgets with arrow keys or a gamepad, and presses the focused one.
internal sealed class UiFocus(UiPointers pointers)
{
    private const float FirstRepeat = 0.4f;
    private const float NextRepeat = 0.12f;
    private const float StickPressed = 0.6f;

    /// Seconds after which the focus leaves a widget that can no longer be used. A widget that is only covered by a window for a moment
    /// keeps it.
    private const float IdleSeconds = 0.5f;

    /// The cost of a widget that is more to the side than ahead: it is chosen only if there is no other.
    private const float LastResort = 100_000;

    /// The cost of a widget in another row when the focus moves sideways. Widgets beside the focused one are preferred, however far away.
    private const float OutOfRow = 10_000;

    /// Moving sideways ignores widgets that are more than this many times as far up or down as aside. In a slanted column they belong to
    /// the next row.
    private const float OtherRow = 2;

    /// Up and down move from row to row, wherever the widgets are within the row: the factor for their distance to the side, and how many
    /// times as high as a widget its row may be.
    private const float InRow = 0.01f;
    private const float RowHeight = 2;

    private static readonly (Key Key, Vector2 Way)[] Ways =
    [
        (Key.Up, new(0, 1)),
        (Key.Down, new(0, -1)),
        (Key.Left, new(-1, 0)),
        (Key.Right, new(1, 0)),
        (Key.PadUp, new(0, 1)),
        (Key.PadDown, new(0, -1)),
        (Key.PadLeft, new(-1, 0)),
        (Key.PadRight, new(1, 0)),
    ];

    private static readonly Key[] UseKeys = [Key.Enter, Key.PadSouth];

    private readonly List<UiControl> _found = [];
    private Vector2 _held;
    private bool _isLeftOver;
    private float _repeat;
    private float _idle;

    public SceneObject? Target { get; private set; }

    /// Moves the focus. A key or stick that is held at this moment is ignored until it is released, because it was not meant for the new
    /// widget.
    public void Set(SceneObject? target)
    {
        if (Target == target)
            return;
        _held = Way();
        _isLeftOver = _held != Vector2.Zero;
        Turn(target);
    }

    /// Removes the focus, because a pointer is used. The next arrow key starts from the old place.
    public void Forget() => Set(null);

    public void Step()
    {
        if (!Target.IsAlive)
        {
            Set(null);
            return;
        }
        if (!CanBeUsed(Target))
        {
            _idle += Current.Clock.RealDelta;
            if (_idle > IdleSeconds && Nearest(Target, Vector2.Zero) is { } other)
                Set(other);
            return;
        }
        _idle = 0;

        var input = Current.Input;
        foreach (var key in UseKeys)
        {
            if (!input.IsPressed(key))
                continue;
            input.Take(key); // a window that the widget opens must not react to the same key
            Target.Get<UiControl>().Activate();
            return;
        }

        var way = Way();
        _isLeftOver &= way != Vector2.Zero;
        if (way == Vector2.Zero || _isLeftOver)
        {
            _held = way;
            return;
        }
        _repeat -= Current.Clock.RealDelta;
        if (way == _held && _repeat > 0)
            return;
        _repeat = way == _held ? NextRepeat : FirstRepeat;
        _held = way;
        if (Target.Get<UiControl>().StepBy(way))
            return;
        if (Next(way) is { } next)
            Turn(next);
    }

    /// The next widget in a direction, without skipping any. Sideways this is the first one that the way back would reach. A column is
    /// entered at its nearest end.
    private SceneObject? Next(Vector2 way)
    {
        if (Nearest(Target!, way) is not { } next)
            return null;
        if (way.X != 0)
            return Before(next, way) ?? next;
        var column = next.Transform.Parent;
        while (Target!.Transform.Parent != column && Before(next, way) is { } before && before.Transform.Parent == column)
            next = before;
        return next;
    }

    /// A widget between the focus and another one in this direction, or null.
    private SceneObject? Before(SceneObject widget, Vector2 way) =>
        Nearest(widget, -way) is { } between && IsAhead(CenterOf(between) - CenterOf(Target!), way) ? between : null;

    private void Turn(SceneObject? target)
    {
        var old = Target;
        Target = target;
        if (old.IsAlive)
            old.Find<UiControl>()?.TellState();
        if (target.IsAlive)
            target.Find<UiControl>()?.TellState();
    }

    private static Vector2 Way()
    {
        var input = Current.Input;
        foreach (var (key, way) in Ways)
            if (input.IsDown(key))
                return way;
        var stick = input.Movement(Key.PadLeftStick);
        if (MathF.Abs(stick.X) > StickPressed)
            return new(MathF.Sign(stick.X), 0);
        return MathF.Abs(stick.Y) > StickPressed ? new(0, MathF.Sign(stick.Y)) : Vector2.Zero;
    }

    /// The best widget in this direction: near, and not too far to the side. Without a direction, the nearest.
    private SceneObject? Nearest(SceneObject start, Vector2 way)
    {
        var area = start.Get<UiBox>().ScreenArea;
        var from = area.Center;
        SceneObject? best = null;
        var least = float.MaxValue;
        foreach (var canvas in pointers.Canvases)
        {
            _found.Clear();
            canvas.FindAll(In.Children, _found);
            foreach (var widget in _found)
            {
                var part = (SceneComponent)widget;
                if (part.SceneObject == start || !CanBeUsed(part.SceneObject))
                    continue;
                var offset = CenterOf(part.SceneObject) - from;
                if (way != Vector2.Zero && !IsAhead(offset, way))
                    continue;
                var along = Vector2.Dot(offset, way);
                var aside = (offset - way * along).Length();
                if (way.Y != 0 && IsInRow(part.Get<UiBox>(), from.X))
                    aside *= InRow;
                var cost = along + aside * 2.5f;
                if (way.X != 0 && !IsBeside(part.Get<UiBox>().ScreenArea, area))
                    cost += OutOfRow;
                if (aside > along)
                    cost += LastResort;
                if (cost < least)
                {
                    best = part.SceneObject;
                    least = cost;
                }
            }
        }
        return best;
    }

    private static Vector2 CenterOf(SceneObject widget) => widget.Get<UiBox>().ScreenArea.Center;

    /// Whether a widget at this offset lies in the direction.
    private static bool IsAhead(Vector2 offset, Vector2 way)
    {
        var along = Vector2.Dot(offset, way);
        return along >= 1 && (way.X == 0 || (offset - way * along).Length() <= along * OtherRow);
    }

    private static bool IsBeside(in Rect one, in Rect other) => one.Min.Y < other.Max.Y && other.Min.Y < one.Max.Y;

    /// Whether a widget is in a row that extends above or below this place.
    private static bool IsInRow(UiBox widget, float x) =>
        widget.Transform.Parent?.Find<UiBox>()?.ScreenArea is { } row
        && row.Size.Y <= widget.ScreenArea.Size.Y * RowHeight
        && row.Min.X <= x
        && x <= row.Max.X;

    /// Whether a widget can be used. Widgets behind another window cannot.
    private static bool CanBeUsed(SceneObject widget) =>
        widget.Find<UiControl>() is { CanBeUsed: true, TakesFocus: true } && widget.Find<UiBox>() is { IsInFront: true };
}
