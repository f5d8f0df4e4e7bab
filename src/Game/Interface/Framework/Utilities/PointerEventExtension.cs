namespace Korrin.UI;

public static class PointerEventExtension
{
    /// Where the pointer is in the box: (0, 0) at its lower left, (1, 1) at its upper right. False for a box without size.
    public static bool TryGetNormalizedPoint(this PointerEvent eventData, UiBox box, bool clamp01, out Vector2 normalizedPoint)
    {
        normalizedPoint = default;
        var size = box.Area.Size;
        if (size.X <= 0 || size.Y <= 0 || !box.TryToLocal(eventData.Position, out var point))
            return false;
        normalizedPoint = box.Pivot + point / size;
        if (clamp01)
            normalizedPoint = Vector2.Clamp(normalizedPoint, Vector2.Zero, Vector2.One);
        return true;
    }
}
