namespace Korrin.UI;

/// The city at dusk in flat shapes, drawn from far to near: the background of the title screen. In metres; the viewer stands above a roof.
public sealed class Skyline : UiGraphic
{
    private const float Focus = 1150;
    private const float HazeDistance = 190;
    private const float Floor = 3.8f;
    private const float Bay = 3.4f;
    private const int Seed = 31;

    private static readonly Vector2 Design = new(1920, 1080);
    private static readonly Vector3 Eye = new(0, 34, -9);
    private static readonly Color SkyTop = Color.Hex("#2B1C74");
    private static readonly Color SkyMiddle = Color.Hex("#A63A86");
    private static readonly Color SkyFoot = Color.Hex("#FF9662");
    private static readonly Color Haze = Color.Hex("#D8648A");
    private static readonly Color Front = Color.Hex("#241A58");
    private static readonly Color Side = Color.Hex("#3A2874");
    private static readonly Color Roof = Color.Hex("#5A3A94");
    private static readonly Color Window = Color.Hex("#FFD98A");
    private static readonly Color Sun = Color.Hex("#FFF0C8");

    private float _scale = 1;
    private Vector2 _corner;

    /// Pixels from the horizon to the lower edge, on a picture of 1080 lines.
    public float Horizon { get; init; } = 330;
    public Vector2 SunPlace { get; init; } = new(1240, 620);
    public float SunRadius { get; init; } = 250;

    protected override void Draw(UiPen pen)
    {
        _scale = MathF.Max(Box.Area.Size.X / Design.X, Box.Area.Size.Y / Design.Y);
        _corner = Box.Area.Center - Design / 2 * _scale;
        DrawSky(pen, new(Seed));
        DrawTowers(pen, new(Seed));
        pen.Shape(new UiShape(Part(0, 0, Design.X, 420), Theme.Night with { A = 0 }) { Foot = Theme.Night with { A = 0.92f } });
    }

    private Vector2 At(float x, float y) => _corner + new Vector2(x, y) * _scale;

    private Rect Part(float left, float bottom, float width, float height) => new(At(left, bottom), At(left + width, bottom + height));

    private void DrawSky(UiPen pen, Random dice)
    {
        var middle = Horizon + (Design.Y - Horizon) * 0.45f;
        pen.Shape(new UiShape(Part(0, middle - 1, Design.X, Design.Y - middle + 1), SkyTop) { Foot = SkyMiddle });
        pen.Shape(new UiShape(Part(0, Horizon - 60, Design.X, middle - Horizon + 60), SkyMiddle) { Foot = SkyFoot });
        for (var star = 0; star < 70; star++)
            pen.Disc(
                At(dice.NextSingle() * Design.X, Horizon + 180 + dice.NextSingle() * 340),
                (0.8f + dice.NextSingle() * 1.2f) * _scale,
                Sun with
                {
                    A = 0.6f,
                }
            );

        var radius = SunRadius * _scale;
        pen.Shape(
            new UiShape(Rect.Around(At(SunPlace.X, SunPlace.Y), new(radius * 5)), Sun with { A = 0.2f })
            {
                Radius = radius * 2.5f,
                Soft = radius * 1.6f,
            }
        );
        pen.Disc(At(SunPlace.X, SunPlace.Y), radius, Sun);
        for (var cloud = 0; cloud < 9; cloud++)
        {
            var size = new Vector2(220 + dice.NextSingle() * 420, 10 + dice.NextSingle() * 16) * _scale;
            var at = At(dice.NextSingle() * Design.X, Horizon + 130 + dice.NextSingle() * 290);
            pen.Shape(new UiShape(Rect.Around(at, size), SkyFoot.Toward(Sun, 0.25f) with { A = 0.32f }) { Radius = size.Y / 2 });
        }
    }

    /// Towers are higher at the sides, so that they frame the picture.
    private void DrawTowers(UiPen pen, Random dice)
    {
        for (var z = 620f; z > 70; z *= 0.86f)
        {
            var reach = z * 0.92f + 40;
            for (var x = -reach; x < reach; )
            {
                var width = 18 + dice.Next(5) * 5f;
                var aside = MathF.Abs(x + width / 2) / reach;
                var top = -26 + dice.NextSingle() * 34 + 36 * z / 160 + 60 * aside * aside * (0.5f + z / 420);
                if (dice.Next(9) == 0 && aside > 0.25f)
                    top += 26;
                DrawTower(pen, dice, x, x + width, z, top);
                x += width + 3 + dice.Next(4) * 4f;
            }
        }
    }

    private void DrawTower(UiPen pen, Random dice, float left, float right, float z, float top)
    {
        const float bottom = -90;
        const float depth = 22;
        var side =
            left > Eye.X ? left
            : right < Eye.X ? right
            : float.NaN;
        if (!float.IsNaN(side))
            Face(
                pen,
                Hazed(Side, z + depth / 2),
                new(side, bottom, z),
                new(side, top, z),
                new(side, top, z + depth),
                new(side, bottom, z + depth)
            );
        Wall(pen, Hazed(Front, z), left, bottom, right, top, z);
        Wall(pen, Hazed(Roof, z), left - 0.5f, top, right + 0.5f, top + 1.2f, z);
        if (z < 330)
            DrawWindows(pen, dice, left, right, z, top);
        DrawRoofGear(pen, dice, left, right, z, top + 1.2f);
    }

    private void DrawWindows(UiPen pen, Random dice, float left, float right, float z, float top)
    {
        var bays = (int)((right - left - 2) / Bay);
        var start = (left + right - bays * Bay) / 2 + Bay * 0.22f;
        var size = new Vector2(Bay, Floor) * 0.56f * Focus / (z - Eye.Z) * _scale;
        for (var y = top - Floor; y > top - 70 && Project(new(0, y, z)).Y > _corner.Y; y -= Floor)
        {
            for (var bay = 0; bay < bays; bay++)
            {
                var roll = dice.NextSingle();
                if (roll > 0.34f)
                    continue;
                var at = Project(new(start + bay * Bay, y, z));
                pen.Shape(new UiShape(new(at, at + size), Hazed(roll < 0.12f ? Window : Side.Toward(Roof, 0.6f), z * 0.8f)));
            }
        }
    }

    private void DrawRoofGear(UiPen pen, Random dice, float left, float right, float z, float top)
    {
        var ink = Hazed(Front, z);
        var x = float.Lerp(left, right, 0.25f + dice.NextSingle() * 0.4f);
        switch (dice.Next(4))
        {
            case 0: // a water tank
                Wall(pen, ink, x, top, x + 0.5f, top + 5, z);
                Wall(pen, ink, x + 3, top, x + 3.5f, top + 5, z);
                Wall(pen, ink, x - 0.4f, top + 2.4f, x + 4, top + 6.4f, z);
                Face(
                    pen,
                    ink,
                    new(x - 0.8f, top + 6.4f, z),
                    new(x + 1.8f, top + 8.4f, z),
                    new(x + 1.9f, top + 8.4f, z),
                    new(x + 4.4f, top + 6.4f, z)
                );
                break;
            case 1: // an aerial
                Wall(pen, ink, x, top, x + 0.4f, top + 13, z);
                Wall(pen, ink, x - 1.4f, top + 8, x + 1.8f, top + 8.5f, z);
                break;
            case 2:
                Wall(pen, ink, x, top, x + 6, top + 3.4f, z);
                break;
        }
    }

    private void Wall(UiPen pen, Color ink, float left, float bottom, float right, float top, float z) =>
        Face(pen, ink, new(left, bottom, z), new(left, top, z), new(right, top, z), new(right, bottom, z));

    private void Face(UiPen pen, Color ink, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        ReadOnlySpan<Vector2> corners = [Project(a), Project(b), Project(c), Project(d)];
        var least = float.MaxValue;
        var most = float.MinValue;
        foreach (var corner in corners)
        {
            least = MathF.Min(least, corner.X);
            most = MathF.Max(most, corner.X);
        }
        if (most > Box.Area.Min.X && least < Box.Area.Max.X)
            pen.Polygon(corners, ink);
    }

    private Vector2 Project(Vector3 point)
    {
        var scale = Focus / MathF.Max(point.Z - Eye.Z, 0.6f);
        return At(Design.X / 2 + (point.X - Eye.X) * scale, Horizon + (point.Y - Eye.Y) * scale);
    }

    private static Color Hazed(Color ink, float z) => ink.Toward(Haze, 1 - MathF.Exp(-MathF.Max(z - 30, 0) / HazeDistance));
}
