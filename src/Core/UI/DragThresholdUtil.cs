namespace DefaultUtils;

/// Lets a pointer tremble further on a fine screen before its press counts as a drag.
public sealed class DragThresholdUtil : SceneComponent
{
    /// Dots an inch for which the usual way is meant.
    private const float UsualDpi = 160;

    private static float? _usual;

    protected override void OnStarted()
    {
        _usual ??= Ui.DragThreshold;
        Ui.DragThreshold = MathF.Max(_usual.Value, MathF.Floor(_usual.Value * Screen.Dpi / UsualDpi));
    }
}
