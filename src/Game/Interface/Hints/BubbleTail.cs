namespace Korrin.UI;

/// The tail of a bubble. It points down and covers the outline where it is attached.
public sealed class BubbleTail : UiGraphic
{
    private const float Outline = 5;

    protected override void Draw(UiPen pen)
    {
        var area = Box.Area;
        var top = area.Max.Y + Outline;
        var tip = new Vector2(area.Center.X, area.Min.Y);
        pen.Polygon([new(area.Min.X, top), new(area.Max.X, top), tip], Theme.Night);
        var edge = Outline * 1.25f;
        pen.Polygon([new(area.Min.X + edge, top), new(area.Max.X - edge, top), tip + new Vector2(0, Outline * 2.4f)], Color);
    }
}
