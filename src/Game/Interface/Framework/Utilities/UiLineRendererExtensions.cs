namespace Korrin.UI;

public static class UiLineRendererExtensions
{
    /// Fewer than two points show nothing. The contents of a list that it has already may have changed.
    public static void SetPoints(this UiLine lineRenderer, IReadOnlyList<Vector2>? points)
    {
        lineRenderer.IsOn = points?.Count >= 2;
        lineRenderer.Points = lineRenderer.IsOn ? points! : [];
        lineRenderer.Redraw();
    }

    /// One connected line in shares of its box.
    public static void SetupForShapeDrawing(this UiLine lr)
    {
        lr.IsRelative = true;
        lr.IsLineList = false;
    }
}
