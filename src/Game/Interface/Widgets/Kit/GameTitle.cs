/*
 * Draws the title in layers: the whole word with its shadow, the thread over it, then letters 0, 2
 * and 4 again, so that the thread runs behind these and in front of the others. Measures are
 * multiples of Size, so the picture scales as one.
 */
namespace Korrin.UI;

/// The name of the game, with a thread that runs behind every other letter.
public sealed class GameTitle : UiGraphic
{
    private const string Title = "KORRIN";
    private const int Steps = 24;

    /// The points of the thread, in font sizes from the lower left.
    private static readonly Vector2[] Way =
    [
        new(-0.22f, 0.33f),
        new(0.66f, 0.51f),
        new(1.62f, 0.22f),
        new(2.57f, 0.63f),
        new(3.46f, 0.33f),
        new(3.97f, 0.63f),
        new(4.34f, 0.5f),
        new(4.5f, 0.2f),
    ];

    private float _size = 272;

    public float Size
    {
        get => _size;
        set => Change(ref _size, value);
    }

    protected override void Draw(UiPen pen)
    {
        var at = new Vector2(Box.Area.Min.X, Box.Area.Center.Y - Size * Looks.Drop);
        var look = new TextLook
        {
            Size = Size,
            Weight = 1.42f,
            Slant = 0.16f,
            Color = Color.White,
            Foot = Color.Hex("#FFDBA0"),
            Outline = Size / 16,
            OutlineColor = Theme.Night,
            Shadow = new Vector2(0.048f, -0.055f) * Size,
            ShadowColor = Color.Hex("#D8365E"),
        };
        pen.Text(Title, at, look);
        DrawThread(pen, at);
        // Otherwise the repeated letters would cast their shadow on the thread.
        look = look with { ShadowColor = Color.Clear };
        for (var i = 0; i < Title.Length; i += 2)
        {
            var letter = Title.AsSpan(i, 1);
            // The letter's left edge is the width up to and including it, less its own: for i = 2,
            // "KOR" minus "R".
            pen.Text(letter, at + new Vector2(pen.Measure(Title.AsSpan(0, i + 1), look) - pen.Measure(letter, look), 0), look);
        }
    }

    private void DrawThread(UiPen pen, Vector2 at)
    {
        var points = new List<Vector2>();
        for (var i = 1; i < Way.Length; i++)
        {
            for (var step = 0; step < Steps; step++)
            {
                var part = step / (float)Steps;
                // X runs evenly while Y eases in and out, so the thread is level at each point of
                // Way and has no corners: at part 0.25, Y has covered only 0.156 of its change.
                points.Add(
                    at
                        + new Vector2(
                            float.Lerp(Way[i - 1].X, Way[i].X, part),
                            float.Lerp(Way[i - 1].Y, Way[i].Y, part * part * (3 - 2 * part))
                        ) * Size
                );
            }
        }
        // Each stretch stops one step before its end, where the next begins, so the last point is
        // added here.
        points.Add(at + Way[^1] * Size);
        var line = points.ToArray();
        // The wider dark line comes first and stays visible as an edge along the amber one.
        pen.Line(line, Size * 0.07f, Size * 0.07f, Theme.Night);
        pen.Line(line, Size * 0.033f, Size * 0.033f, Theme.Amber);
    }
}
