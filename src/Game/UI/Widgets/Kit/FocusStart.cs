namespace Korrin.UI;

/// Where arrow keys and gamepad begin in a window. Without one they leave it alone, as they must over the world.
public sealed class FocusStart : SceneComponent
{
    private static readonly Key[] Ways = [Key.Up, Key.Down, Key.Left, Key.Right, Key.PadUp, Key.PadDown, Key.PadLeft, Key.PadRight, Key.PadLeftStick];

    private SceneObject? _before;

    /// A control, or what holds some.
    public required SceneObject First { get; init; }

    private SceneObject? Begin => First.Find<UiControl>() is null ? First.Find<UiControl>(In.Children)?.SceneObject : First;

    protected override void OnEnabled()
    {
        _before = Ui.Focus;
        Ui.Focus = Input.Kind == InputKind.Pad ? Begin : null;
    }

    /// After a pointer was used, the first arrow key only shows where it begins.
    protected override void OnFrame()
    {
        if (Ui.Focus is null && Array.Exists(Ways, Input.IsPressed)) Ui.Focus = Begin;
    }

    protected override void OnDisabled() => Ui.Focus = _before is { IsAlive: true, IsActiveInScene: true } ? _before : null;
}
