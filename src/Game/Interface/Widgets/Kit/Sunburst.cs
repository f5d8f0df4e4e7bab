namespace Korrin.UI;

/// Rays that turn slowly behind an important picture, also while the game is paused.
public sealed class Sunburst : DrawnWidget
{
    private const int Rays = 14;
    private const float SecondsPerTurn = 40;

    public Color Ink { get; init; } = Theme.Paper with { A = 0.35f };

    protected override void OnFrame() => Redraw();

    protected override void Draw(UiPen pen)
    {
        var middle = Box.Area.Center;
        var radius = Box.Area.Size.Y / 2;
        var turn = (float)(Clock.RealNow / SecondsPerTurn % 1) * MathF.Tau;
        for (var i = 0; i < Rays; i++)
        {
            var (sin, cos) = MathF.SinCos(turn + i * MathF.Tau / Rays);
            pen.Beam(middle, middle + new Vector2(cos, sin) * radius, 0, radius * MathF.Tau / Rays / 2, Ink);
        }
    }
}
