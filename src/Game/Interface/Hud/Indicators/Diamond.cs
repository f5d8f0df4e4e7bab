/*
 * Draws two flat shapes for marks straight from the size of their box. Filled shapes are painted
 * from the largest to the smallest, so each later layer leaves only a rim of the one before.
 * Layers in theme colours take just their alpha from Color, so they fade with it.
 */
namespace Korrin.UI;

/// The background of marks in the world.
public sealed class Diamond : UiGraphic
{
    private bool _isHollow;

    /// Only the edge is drawn, in its own colour.
    public bool IsHollow
    {
        get => _isHollow;
        set => Change(ref _isHollow, value);
    }

    protected override void Draw(UiPen pen)
    {
        var middle = Box.Area.Center;
        // Half the height serves both directions: a box 60 wide and 40 high gives a diamond of 40
        // by 40.
        var half = Box.Area.Size.Y / 2;
        if (IsHollow)
        {
            // The fifth point closes the outline; the sixth runs over the first edge again, so the
            // top corner is a bend, not two loose ends.
            ReadOnlySpan<Vector2> edge =
            [
                middle + new Vector2(0, half),
                middle + new Vector2(half, 0),
                middle - new Vector2(0, half),
                middle - new Vector2(half, 0),
                middle + new Vector2(0, half),
                middle + new Vector2(half, 0),
            ];
            pen.Line(edge, 5, 5, Color);
            return;
        }
        // With half = 20 the corners reach 22, 17 and 13: a dark rim of 5, then an amber one of 4.
        Fill(half + 2, Theme.Night with { A = Color.A });
        Fill(half - 3, Theme.Amber with { A = Color.A });
        Fill(half - 7, Theme.Panel with { A = Color.A });

        void Fill(float reach, Color ink) =>
            pen.Polygon(
                [
                    middle + new Vector2(0, reach),
                    middle + new Vector2(reach, 0),
                    middle - new Vector2(0, reach),
                    middle - new Vector2(reach, 0),
                ],
                ink
            );
    }
}

/// A tip that points up.
public sealed class ArrowTip : UiGraphic
{
    protected override void Draw(UiPen pen)
    {
        var area = Box.Area;
        // Grows the tip by 8 at the top, 7 at each side and 5 below, as a dark rim.
        Fill(5, Theme.Night with { A = Color.A });
        Fill(0, Color);

        void Fill(float more, Color ink) =>
            pen.Polygon(
                [
                    new(area.Center.X, area.Max.Y + more * 1.6f),
                    new(area.Max.X + more * 1.4f, area.Min.Y - more),
                    new(area.Min.X - more * 1.4f, area.Min.Y - more),
                ],
                ink
            );
    }
}
