namespace DefaultUtils;

/// Keeps a box inside the part of the screen that nothing covers, on both axes.
public sealed class CanvasSafeArea : RectTransformSafeArea
{
    public CanvasSafeArea() => SafeAreaAxis = Vector2.One;
}
