namespace DefaultUtils;

/// Lets fingers wander further before it is a drag where pixels are small.
public sealed class DragThresholdUtil : SceneComponent
{
    private const float UsualDpi = 160;
    private static UiPointers? _widened;

    protected override void OnStarted()
    {
        if (ReferenceEquals(_widened, Ui)) return;
        _widened = Ui;
        Ui.DragThreshold = MathF.Max(Ui.DragThreshold, MathF.Floor(Ui.DragThreshold * Screen.Dpi / UsualDpi));
    }
}
