namespace Korrin.UI;

/// Draws the key or button for an action, for the device that was used last.
public static class KeyCap
{
    private const string Nothing = "–";

    /// Pixels: in a small window the interface shrinks, but the text on a key must stay readable.
    private const float LeastHeight = 21;

    /// Units: players with a gamepad read its signs from a sofa.
    private const float LeastHeightForPad = 40;
    private static readonly Color Pressed = Color.Hex("#FF7A3C");

    /// Draws nothing when the device has no key for the action. In small windows and for gamepads the key is larger than its place. Growth chooses the
    /// direction, so that the key covers nothing: -1 down, 1 up, 0 both.
    public static void Draw(UiPen pen, string action, Vector2 middle, float size, bool isDim = false, int growth = 0)
    {
        var (icon, name) = SignOf(action);
        if (name == Nothing)
            return;
        middle.Y += growth * (Readable(size) - size) / 2;
        size = Readable(size);
        var cap = isDim ? Theme.Faint : Theme.Paper;
        var area = Rect.Around(middle, new(Width(icon, name, size), size));
        pen.Shape(new UiShape(area.Move(0, -3), Theme.Night) { Radius = 7 });
        pen.Shape(
            new UiShape(area, cap)
            {
                Foot = cap.Toward(Theme.Faint, 0.25f),
                Radius = 7,
                Outline = 3,
                OutlineColor = Theme.Night,
            }
        );
        if (icon.Length > 0)
            pen.Icon(icon, middle, size * 0.84f, Theme.Night, Pressed, 0.72f);
        else
            pen.Text(name, middle - new Vector2(0, size * 0.22f), Letters(size), TextAlign.Center);
    }

    public static float Width(string action, float size)
    {
        var (icon, name) = SignOf(action);
        return Width(icon, name, Readable(size));
    }

    /// The key that is shown for an action; null when the device has none.
    public static Key? KeyOf(string action)
    {
        if (!Input.Map.Actions.ContainsKey(action))
            return null;
        var isPad = Input.Kind == InputKind.Pad;
        var keys = Input.Action(action).Bindings.Select(binding => binding.Key).Where(key => key.IsOnPad == isPad).ToArray();
        if (keys.Length == 0)
            return null;
        // A player who moves the focus by keys does not use the mouse: keyboard keys come first.
        return Ui.Focus is null ? keys[0] : keys.FirstOrDefault(key => !key.IsOnMouse, keys[0]);
    }

    private static float Readable(float size)
    {
        if (Input.Kind == InputKind.Pad)
            size = MathF.Max(size, LeastHeightForPad);
        return Screen.Size.Y > 0 ? MathF.Max(size, LeastHeight * Theme.Lines / Screen.Size.Y) : size;
    }

    private static float Width(string icon, string name, float size) =>
        icon.Length > 0 || Font.Standard is not { } font ? size : MathF.Max(size, UiPen.Measure(font, name, Letters(size)) + size * 0.5f);

    private static TextLook Letters(float size) =>
        new()
        {
            Size = size * 0.66f,
            Weight = TextLook.Bold,
            Color = Theme.Night,
        };

    /// The sign of an action, or of a key given by its name.
    private static (string Icon, string Name) SignOf(string action)
    {
        if (action.Length == 0)
            return ("", Nothing);
        var isPad = Input.Kind == InputKind.Pad;
        if (!Input.Map.Actions.ContainsKey(action))
            return !Enum.TryParse<Key>(action, out var named) ? ("", action)
                : named.IsOnPad == isPad ? SignOf(named)
                : ("", Nothing);
        // Keys for directions are shown together as one sign.
        if (
            !isPad
            && string.Concat(
                Input
                    .Action(action)
                    .Bindings.Where(binding => !binding.Key.IsOnPad && binding.Direction != Vector2.Zero)
                    .Select(binding => Input.NameOf(binding.Key))
            )
                is { Length: > 0 } all
        )
            return ("", all);
        return KeyOf(action) is { } key ? SignOf(key) : ("", Nothing);
    }

    private static (string Icon, string Name) SignOf(Key key) =>
        key switch
        {
            Key.MouseLeft => ("mouse-left", ""),
            Key.MouseRight => ("mouse-right", ""),
            Key.MouseMiddle or Key.MouseMove or Key.MouseWheel => ("mouse", ""),
            Key.PadSouth => ("pad-south", ""),
            Key.PadEast => ("pad-east", ""),
            Key.PadWest => ("pad-west", ""),
            Key.PadNorth => ("pad-north", ""),
            Key.PadUp => ("pad-up", ""),
            Key.PadDown => ("pad-down", ""),
            Key.PadLeft => ("pad-left", ""),
            Key.PadRight => ("pad-right", ""),
            Key.PadLeftStick => ("pad-left-stick", ""),
            Key.PadRightStick => ("pad-right-stick", ""),
            Key.PadLeftStickPress => ("pad-left-press", ""),
            Key.PadRightStickPress => ("pad-right-press", ""),
            Key.Escape => ("", "Esc"),
            Key.LeftShift or Key.RightShift => ("", "Shift"),
            Key.LeftControl or Key.RightControl => ("", "Ctrl"),
            Key.LeftAlt or Key.RightAlt => ("", "Alt"),
            Key.PadStart => ("menu", ""),
            Key.PadBack => ("screen", ""),
            _ => ("", Input.NameOf(key)),
        };
}
