namespace Korrin.UI;

public static class UiLineRendererExtensions
{
    /// Fewer than two points show nothing. The same list may be given again with other contents.
    public static void SetPoints(this UiLine lineRenderer, IReadOnlyList<Vector2>? points)
    {
        lineRenderer.IsOn = points?.Count >= 2;
        lineRenderer.Points = lineRenderer.IsOn ? points! : [];
        lineRenderer.Redraw();
    }

    /// Makes it one connected line whose points are shares of its box.
    public static void SetupForShapeDrawing(this UiLine lr)
    {
        lr.IsRelative = true;
        lr.IsLineList = false;
    }
}
