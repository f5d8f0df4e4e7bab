namespace Engine.UI;

/// Moves from widget to widget with arrow keys or a gamepad, and uses the one it is on.
internal sealed class UiFocus(UiPointers pointers)
{
    private const float FirstRepeat = 0.4f;
    private const float NextRepeat = 0.12f;
    private const float StickPressed = 0.6f;

    /// Seconds after which the focus leaves a widget that was used up; one that only waits for its window keeps it.
    private const float Patience = 0.5f;

    /// The price of a widget that lies more aside than ahead: it is only taken when there is nothing else.
    private const float LastResort = 100_000;

    /// The price of a widget in another row when one goes sideways: what stands beside the focus comes first, however far off.
    private const float OutOfRow = 10_000;

    /// In a leaning column the next row is not to its side, however little is there: so much more aside than ahead is another row.
    private const float OtherRow = 2;

    /// Up and down lead from row to row, wherever a row has its widgets: what one counts of the way aside then, and how much higher than a
    /// widget its row may be.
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

    /// Moves the focus. A key or stick that is held meanwhile was not meant for the new widget: it counts once it was let go.
    public void Set(SceneObject? target)
    {
        if (Target == target)
            return;
        _held = Way();
        _isLeftOver = _held != Vector2.Zero;
        Turn(target);
    }

    /// Takes the focus away, because a pointer has taken over; the next arrow key begins where it was.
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
            if (_idle > Patience && Nearest(Target, Vector2.Zero) is { } other)
                Set(other);
            return;
        }
        _idle = 0;

        var input = Current.Input;
        foreach (var key in UseKeys)
        {
            if (!input.IsPressed(key))
                continue;
            input.Take(key); // a window that comes up now would hear the key too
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

    /// Nothing is leapt over: sideways what the way back would come to first is taken, and a column is entered at its end.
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

    /// What lies between the focus and a widget that is reached this way.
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

    /// The widget that lies best in this direction: near, and not too far aside. Without a direction the nearest.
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

    /// Whether what lies so far off is reached this way.
    private static bool IsAhead(Vector2 offset, Vector2 way)
    {
        var along = Vector2.Dot(offset, way);
        return along >= 1 && (way.X == 0 || (offset - way * along).Length() <= along * OtherRow);
    }

    private static bool IsBeside(in Rect one, in Rect other) => one.Min.Y < other.Max.Y && other.Min.Y < one.Max.Y;

    /// Whether a widget stands in a row that reaches above or below this place.
    private static bool IsInRow(UiBox widget, float x) =>
        widget.Transform.Parent?.Find<UiBox>()?.ScreenArea is { } row
        && row.Size.Y <= widget.ScreenArea.Size.Y * RowHeight
        && row.Min.X <= x
        && x <= row.Max.X;

    /// Whether a widget can be used. Behind another window neither a pointer nor the focus reaches it.
    private static bool CanBeUsed(SceneObject widget) =>
        widget.Find<UiControl>() is { CanBeUsed: true, TakesFocus: true } && widget.Find<UiBox>() is { IsInFront: true };
}
