namespace Art.City;

/// The room at the bow, deep under water: the bridge above, out of reach; a cabin below it; and a chart on the floor between them and the
/// door.
public static class PilotHouse
{
    public const float Bridge = 4.4f; // metres
    const float Height = 14;
    const float Front = -9.2f; // z of the bridge's edge
    const float Prow = -3.8f; // z of the tip of the pulpit on which the pilot stands
    const float StairsWidth = 4.2f;
    const float StairsRun = 7.5f;
    const float RailHeight = 1.05f;
    const float Outside = 12; // metres by which windows and deck extend beyond the hall, for a camera that looks in from outside
    static readonly Paint Navy = Paint.Hex("1D3050");
    static readonly Paint Deep = Paint.Hex("14223C");
    static readonly Paint Chart = Paint.Hex("24406A", Kind.Pavement);
    static readonly Paint Line = Paint.Light("FFC766", 3.2f);
    static readonly Paint Thin = Paint.Light("58C7E8", 2.2f);
    static readonly Paint Star = Paint.Light("FFF0C8", 14);
    static readonly Paint Lamp = Paint.Light("FFB65C", 12);
    static readonly Paint SunHeart = Paint.Light("FFBE55", 2.8f);
    static readonly Paint SunGlow = Paint.Light("FF8A30", 3);
    static readonly Paint SunEdge = Paint.Light("D9481F", 3);
    static readonly Paint Wood = Paint.Hex("8A5236", Kind.Planks);
    static readonly Paint Tread = Paint.Hex("8A5236"); // not `Kind.Planks`: floors are never removed when they hide the hero
    static readonly Paint Rail = Paint.Hex("B9822F", Kind.Metal);
    static readonly Vector2[] Outline_ =
    [
        new(-8, -21),
        new(-17, -13),
        new(-20, 0),
        new(-18, 16),
        new(18, 16),
        new(20, 0),
        new(17, -13),
        new(8, -21),
    ];

    public static void Build(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Hall.Shell(site, at, Outline_, Height, Chart, Navy, Deep, side => side is 0 or 6 or 7 ? Bridge : Height);
        Windows(site, at);
        StarChart(mesh, at);
        Gallery(site, at);
        Cabin(site, at);
        Ribs(site, at);
        Portholes(site, at);

        mesh.At = at;
        foreach (
            var (x, z, high) in new[] { (-16.5f, 6f, 3.4f), (16.8f, 4f, 2.8f), (-15f, 13f, 2.2f), (14.5f, 13.2f, 3f), (-17.6f, 1f, 1.7f) }
        )
            site.Place(Hall.Crystals, x, 0, z, x, high / 3);
        site.Lamp(0, 3, 4, new Vector3(0.8f, 0.86f, 1) * 0.9f, 13); // lights the figures that fight on the chart
        foreach (var x in new[] { -14.5f, 14.5f })
            Hall.Hang(site, x, 5.2f, 8, Height, Lamp, Hall.Amber * 1.7f, 11, 1.4f);
    }

    /// The sea behind the windows, seen from below: light above, dark below.
    static void Windows(Site site, Frame at)
    {
        var mesh = site.Mesh;
        string[] water = ["0B4A78", "0E6C9A", "1690B4", "37B9CC", "7BE0DC", "C8FBEA"];
        foreach (var side in new[] { 0, 6, 7 })
        {
            mesh.At = Hall.Side(at, Outline_, side);
            var width = Outline.Side(Outline_, side);
            var rise = (Height - Bridge) / water.Length;
            // The water is drawn only from inside, so that a camera out there still sees the hall. In front of the next window it sees more
            // water.
            var x = width / 2 + Outside;
            for (var i = 0; i < water.Length; i++)
            {
                var low = Bridge + i * rise;
                var high = Bridge + (i + 1) * rise;
                mesh.Quad(
                    new(x, low, -0.55f),
                    new(x, high, -0.55f),
                    new(-x, high, -0.55f),
                    new(-x, low, -0.55f),
                    Paint.Light(water[i], 1.6f + i * 0.42f)
                );
            }
            var bars = side == 7 ? 6 : 4;
            for (var i = 0; i <= bars; i++)
                Hall.Lath(mesh, (i / (float)bars - 0.5f) * width, Bridge, i % bars == 0 ? 0.6f : 0.2f, Height - Bridge, 0.06f, Deep);
            Hall.Lath(mesh, 0, Bridge + 5.6f, width, 0.24f, 0.05f, Deep);
            Sill(mesh, x);
        }
        // A shoal of fish near the light. It is also drawn only from inside. Otherwise it would seem to be in the room for a camera out
        // there.
        for (var i = 0; i < 26; i++)
        {
            var way = Hall.Way(i * 2.4f) * MathF.Sqrt(i + 2);
            mesh.At = at.Move(-4.5f + way.X * 1.1f, Bridge + 5.4f + way.Y * 0.45f, -21.25f).Tilt(0.15f * MathF.Sin(i));
            mesh.Quad(new(0.3f, 0, 0), new(0, 0.07f, 0), new(-0.3f, 0, 0), new(0, -0.07f, 0), Deep);
            mesh.Quad(new(0.42f, -0.1f, 0), new(0.42f, 0.1f, 0), new(0.24f, 0.02f, 0), new(0.24f, -0.02f, 0), Deep);
        }
        mesh.At = at;
        for (var i = -2; i <= 2; i++)
            site.Lamp(i * 5.5f, 3, -13 + Math.Abs(i) * 2.5f, Hall.Sea * 0.75f, 16);
    }

    /// The sill rises steeply towards the glass, so that a camera behind it looks through and sees the feet of figures in front.
    static void Sill(MeshBuilder mesh, float x)
    {
        const float front = Bridge + 0.2f;
        const float back = Bridge + 0.9f;
        mesh.Quad(new(x, Bridge - 0.1f, 0.25f), new(x, front, 0.25f), new(-x, front, 0.25f), new(-x, Bridge - 0.1f, 0.25f), Rail);
        mesh.Quad(new(x, front, 0.25f), new(x, back, -0.45f), new(-x, back, -0.45f), new(-x, front, 0.25f), Rail);
    }

    /// A chart of the bay on the floor: a compass rose, rings for the miles, and the stars for navigation.
    static void StarChart(MeshBuilder mesh, Frame at)
    {
        mesh.At = at.Move(0, 0, 3);
        foreach (
            var (radius, width, paint) in new[]
            {
                (10.5f, 0.22f, Line),
                (10f, 0.06f, Line),
                (7.2f, 0.07f, Thin),
                (4.2f, 0.14f, Line),
                (1.1f, 0.1f, Line),
            }
        )
            Hall.Inlay(mesh, radius, radius + width, paint);
        for (var i = 0; i < 72; i++)
            Hall.Inlay(mesh, i % 6 == 0 ? 9.3f : 9.7f, 10, Line, 0.02f, i * MathF.Tau / 72 - 0.004f, i * MathF.Tau / 72 + 0.004f);
        for (var i = 0; i < 16; i++)
        {
            var angle = i * MathF.Tau / 16;
            var (length, width) =
                i % 4 == 0 ? (9f, 0.95f)
                : i % 2 == 0 ? (6.6f, 0.7f)
                : (4.2f, 0.35f);
            Vector2 tip = Hall.Way(angle) * length;
            Vector2 left = Hall.Way(angle - 0.39f) * width * 1.5f;
            Vector2 right = Hall.Way(angle + 0.39f) * width * 1.5f;
            mesh.Floor([default, left, tip], 0.012f + i % 4 * 0.004f, Paint.Hex("C99A45", Kind.Mark));
            mesh.Floor([default, tip, right], 0.012f + i % 4 * 0.004f, Paint.Hex("16294A", Kind.Mark));
        }
        Vector2[] stars =
        [
            new(-8, -1),
            new(-6.4f, 2.2f),
            new(-8.4f, 4.4f),
            new(-4.8f, 5.8f),
            new(-3, 8.2f),
            new(2.8f, 7.6f),
            new(5.6f, 6.4f),
            new(8.2f, 3),
            new(6, 1.4f),
            new(8.4f, -2.4f),
            new(5.4f, -5),
        ];
        for (var i = 0; i < stars.Length; i++)
        {
            Hall.Inlay(mesh, 0, i % 3 == 0 ? 0.24f : 0.15f, Star, 0.03f, middle: stars[i]);
            if (i is 4 or 10)
                continue;
            Vector2 way = Vector2.Normalize(stars[i + 1] - stars[i]);
            Vector2 aside = new Vector2(way.Y, -way.X) * 0.03f;
            mesh.Floor([stars[i] - aside, stars[i + 1] - aside, stars[i + 1] + aside, stars[i] + aside], 0.026f, Thin);
        }
        mesh.At = at;
    }

    /// The bridge, with two flights of stairs. They are closed until the pilot kneels.
    static void Gallery(Site site, Frame at)
    {
        var mesh = site.Mesh;
        mesh.At = at;
        const float wide = 18 + Outside;
        const float end = -21 - Outside;
        Vector2[] deck =
        [
            new(0, end),
            new(-wide, end),
            new(-wide, Front),
            new(-5, Front),
            new(-2.6f, Prow),
            new(2.6f, Prow),
            new(5, Front),
            new(wide, Front),
            new(wide, end),
        ];
        mesh.Floor(deck, Bridge, Wood);
        site.Box(Matter.Pavement, new(-17.5f, Bridge - 0.5f, -21), new(17.5f, Bridge, Front));
        site.Solids.Add(
            Solid.Hull(
                Matter.Pavement,
                at,
                [
                    new(-5, Bridge, Front),
                    new(5, Bridge, Front),
                    new(2.6f, Bridge, Prow),
                    new(-2.6f, Bridge, Prow),
                    new(-5, Bridge - 0.5f, Front),
                    new(5, Bridge - 0.5f, Front),
                    new(2.6f, Bridge - 0.5f, Prow),
                    new(-2.6f, Bridge - 0.5f, Prow),
                ]
            )
        );
        mesh.Box(new(-wide, Bridge - 0.5f, end), new(wide, Bridge - 0.02f, Front), Deep, 0);
        mesh.Quad(
            new(-5, Bridge - 0.5f, Front),
            new(5, Bridge - 0.5f, Front),
            new(2.6f, Bridge - 0.5f, Prow),
            new(-2.6f, Bridge - 0.5f, Prow),
            Deep
        );
        Vector3[] edge =
        [
            new(-13.6f, Bridge, Front),
            new(-5, Bridge, Front),
            new(-2.6f, Bridge, Prow),
            new(2.6f, Bridge, Prow),
            new(5, Bridge, Front),
            new(13.6f, Bridge, Front),
        ];
        for (var i = 0; i + 1 < edge.Length; i++)
        {
            Vector3 a = edge[i];
            Vector3 b = edge[i + 1];
            mesh.Beam(a - new Vector3(0, 0.26f, 0), b - new Vector3(0, 0.26f, 0), 0.16f, 0.62f, Rail);
            if (i == 2)
                continue; // the pilot stands here, and nothing is in his way
            site.Place(i is 0 or 4 ? LongRailing : ShortRailing, a.X, a.Y, a.Z, MathF.Atan2(b.X - a.X, b.Z - a.Z));
            site.Rail(a, b, RailHeight);
        }
        foreach (var side in new[] { -1, 1 })
        {
            Craft.Ramp(site, at.Move(side * 15.9f, 0, Front), StairsWidth, Bridge, StairsRun);
            site.Place(Stairs, side * 15.9f, 0, Front + StairsRun / 2);
            site.Lamp(side * 15.4f, 6, Front + 3, Hall.Amber, 9);
            site.Place(StairsRailing, side * 13.7f, 0, Front);
            site.Rail(new(side * 13.7f, Bridge, Front), new(side * 13.7f, 0, Front + StairsRun), RailHeight);
            site.Place(Support, side * 5, 0, Front + 0.2f);
            site.Place(Hall.Crystals, side * 6.4f, Bridge, -11.5f, side * 6.4f, 0.87f);
            site.Place(Hall.Crystals, side * 10.5f, Bridge, -14, side * 10.5f, 1.2f);
            site.Place(Telegraph, side * 2.9f, Bridge, -6.2f);
            site.Lamp(side * 5, 3, Front + 1, Hall.Amber * 0.5f, 6);
        }
        // The wheel and the lamp are behind the pilot like a sun, so that he and his attacks are visible from everywhere. They are not
        // solid, so that figures can step back through them. The rope of Missions/Things/WheelTied ends at the wheel.
        site.Place(Sun, 0, Bridge, -8.6f);
        site.Lamp(0, 3, Prow + 0.6f, Hall.Amber * 0.3f, 5);
    }

    // Free-standing things in the hall are thinned out as a whole where they hide the hero.
    static readonly Thing Support = new(200, mesh => mesh.Cylinder(default, 0.3f, Bridge - 0.4f, 12, Rail));
    static readonly Thing Stairs = new(
        200,
        mesh =>
        {
            Craft.Steps(mesh, mesh.At.Move(0, 0, -StairsRun / 2), StairsWidth, Bridge, StairsRun, Tread);
            // The stairs have a back, because players can walk behind them.
            mesh.Box(new(-StairsWidth / 2, -0.1f, -0.04f), new(StairsWidth / 2, Bridge, 0), Tread, 0, ~Hidden.Back);
        }
    )
    {
        IsStairs = true,
    };
    static readonly Thing LongRailing = Railing(8.6f, 0);
    static readonly Thing ShortRailing = Railing(MathF.Sqrt(2.4f * 2.4f + (Prow - Front) * (Prow - Front)), 0);
    static readonly Thing StairsRailing = Railing(StairsRun, Bridge);

    /// A railing with its posts, from its origin forwards. It may slope down to the ground.
    static Thing Railing(float length, float fall) =>
        new(
            200,
            mesh =>
            {
                mesh.Tube([new(0, fall + RailHeight, 0), new(0, RailHeight, length)], 0.07f, 8, Rail);
                var posts = (int)(length / 1.2f);
                for (var i = 0; i <= posts; i++)
                {
                    var isEnd = i == 0 || i == posts; // a thicker post, which covers the joint of two rails
                    mesh.Cylinder(
                        new(0, fall * (1 - i / (float)posts), length * i / posts),
                        isEnd ? 0.1f : 0.05f,
                        isEnd ? 1.16f : RailHeight,
                        isEnd ? 8 : 6,
                        Rail
                    );
                }
            }
        );

    static readonly Thing OwnChair = Chair(Palette.Wood);
    static readonly Thing GuestChair = Chair(Paint.Hex("B9B0A4"));

    /// The ship's telegraph, set to FULL AHEAD.
    static readonly Thing Telegraph = new(
        200,
        mesh =>
        {
            mesh.Cylinder(default, 0.16f, 1.1f, 10, Rail);
            mesh.Block(0, 1.0f, 0, 0.75f, 0.75f, 0.3f, Rail, 0.2f);
            mesh.Block(0, 1.1f, 0.14f, 0.5f, 0.5f, 0.06f, Lamp, 0.1f);
        }
    );

    static readonly Thing Sun = new(200, SunShape);

    static void SunShape(MeshBuilder mesh)
    {
        var at = mesh.At;
        var sun = at.Move(0, 2.4f, 0.2f);
        mesh.At = new Frame(sun.Origin, -sun.X, -sun.Z, -sun.Y);
        SunBack(mesh);
        mesh.At = new Frame(sun.Origin, sun.X, sun.Z, -sun.Y);
        Hall.Inlay(mesh, 0, 1.5f, SunHeart, 0);
        Hall.Inlay(mesh, 1.5f, 2.05f, SunGlow, 0);
        Hall.Inlay(mesh, 2.05f, 2.3f, SunEdge, 0);
        var rim = new Vector3[49];
        for (var i = 0; i < rim.Length; i++)
            rim[i] = Round(i / 48f) * 2.55f;
        mesh.Tube(rim, 0.2f, 8, Paint.Hex("7C4028"));
        for (var i = 0; i < 12; i++)
        {
            var way = Round(i / 12f);
            if (way.Z > 0.6f)
                continue; // this one would stand under the deck
            mesh.Beam(way * 2.5f, way * 3.35f, 0.2f, 0.2f, Paint.Hex("7C4028"), 0.05f);
            mesh.Beam(way * 3.35f, way * 3.5f, 0.26f, 0.26f, Rail, 0.05f);
        }
        mesh.At = at;
    }

    /// The back of the sun. It is raised, so that the pilot is visible below it from the windows' side.
    static void SunBack(MeshBuilder mesh)
    {
        const float east = MathF.PI / 2;
        const int rays = 8;
        var middle = new Vector2(0, -0.25f);
        Hall.Inlay(mesh, 2.05f, 2.3f, SunEdge, 0);
        Hall.Inlay(mesh, 0, 0.75f, SunHeart, 0, east, east + MathF.PI, middle);
        for (var i = 0; i <= rays; i++)
        {
            var angle = east + i * MathF.PI / rays;
            mesh.Floor(
                [middle + Hall.Way(angle - 0.14f) * 0.87f, middle + Hall.Way(angle) * 1.75f, middle + Hall.Way(angle + 0.14f) * 0.87f],
                0,
                SunGlow
            );
        }
    }

    static Vector3 Round(float share) => new(Hall.Way(share * MathF.Tau).X, 0, Hall.Way(share * MathF.Tau).Y);

    /// A cabin with a made bed and a chair for guests.
    static void Cabin(Site site, Frame at)
    {
        var mesh = site.Mesh;
        mesh.At = at;
        mesh.Floor([new(-13, -19), new(-13, Front - 0.3f), new(13, Front - 0.3f), new(13, -19)], 0.02f, Wood);
        const float back = -19.35f; // drawn from one side only, so that a camera behind it looks into the cabin
        site.Box(Matter.House, new(-13, 0, -21), new(13, Bridge - 0.5f, back));
        mesh.Quad(
            new(13, 0, back),
            new(13, Bridge - 0.5f, back),
            new(-13, Bridge - 0.5f, back),
            new(-13, 0, back),
            Paint.Hex("8C4A34", Kind.Mark)
        );
        site.Block(Matter.House, -9, 0, -14, 2.2f, 0.7f, 4.2f, Palette.DarkWood, 0.05f);
        mesh.Block(-9, 0.7f, -14, 2.1f, 0.25f, 4, Palette.Cream, 0.08f);
        mesh.Block(-9, 0.92f, -13.4f, 2.16f, 0.08f, 2.8f, Paint.Hex("2B8C94"), 0.03f);
        site.Place(OwnChair, 10, 0, -12, 0.36f);
        site.Place(GuestChair, 12.5f, 0, -12, -0.39f);
        for (var i = -2; i <= 2; i++)
        {
            Hall.Hang(site, i * 5, 2.7f, -13, Bridge, Lamp, Hall.Amber * 1.5f, 8, 0.8f);
            var x = i * 5 + 2.5f;
            var z = -19.3f; // pictures, also drawn from the front only
            mesh.Quad(
                new(x + 0.8f, 1.5f, z),
                new(x + 0.8f, 2.6f, z),
                new(x - 0.8f, 2.6f, z),
                new(x - 0.8f, 1.5f, z),
                Paint.Hex(i % 2 == 0 ? "E9D8AE" : "2B8C94")
            );
        }
    }

    static Thing Chair(Paint paint) =>
        new(
            200,
            mesh =>
            {
                mesh.Block(0, 0.5f, 0, 0.9f, 0.1f, 0.9f, paint, 0.02f);
                mesh.Block(0, 0.6f, -0.42f, 0.9f, 1, 0.1f, paint, 0.02f);
                foreach (var leg in new[] { -0.38f, 0.38f })
                    mesh.Block(leg, 0, 0, 0.1f, 0.5f, 0.8f, paint, 0);
            }
        );

    /// Portholes between the ribs, so that the wall opposite the bridge is not just dark.
    static void Portholes(Site site, Frame at)
    {
        for (var side = 1; side < 6; side++)
        {
            var wall = Hall.Side(at, Outline_, side);
            var apart = side == 3 ? 9 : 5.6f;
            var first = side == 3 ? -1.5f : -0.5f;
            for (var i = 0; i < (side == 3 ? 4 : 2); i++)
                Porthole(site, wall.Move((first + i) * apart, 5.4f, 0));
        }
        site.Mesh.At = at;
    }

    static void Porthole(Site site, Frame at)
    {
        var mesh = site.Mesh;
        mesh.At = new Frame(at.Origin, at.X, at.Z, -at.Y);
        var pane = new Vector2[16]; // one polygon, because smaller pieces would be left out at a distance
        for (var i = 0; i < pane.Length; i++)
            pane[i] = Hall.Way(i * MathF.Tau / pane.Length) * 1.2f;
        mesh.Floor(pane, 0.08f, Paint.Light("0B5C86", 1.6f));
        Hall.Inlay(mesh, 1.15f, 1.45f, Rail, 0.1f);
        mesh.At = at;
        site.Lamp(0, -1.5f, 1.6f, Hall.Sea * 0.8f, 9);
    }

    static void Ribs(Site site, Frame at)
    {
        var mesh = site.Mesh;
        mesh.At = at;
        Hall.Beams(site, Height, 0.6f, 20, 21);
        for (var i = 0; i < 5; i++)
        {
            var z = -8 + i * 5.6f;
            var wall = 20 - (z < 0 ? -z * 3 / 13 : z / 8);
            var x = wall - 0.1f;
            foreach (var side in new[] { -1, 1 })
            {
                mesh.At = at.Move(side * (wall + 0.15f), 0, z).Turn(-side * MathF.PI / 2);
                Hall.Lath(mesh, 0, 0, 0.7f, 10.3f, 0.55f, Deep);
                mesh.At = at;
                mesh.Beam(new(side * (x - 0.4f), 10, z), new(side * (x - 5), Height - 0.4f, z), 0.7f, 0.8f, Deep);
                if (i is 0 or 4)
                    continue;
                mesh.Block(side * (x - 0.35f), 3.4f, z, 0.3f, 0.7f, 0.4f, Lamp, 0.1f);
                site.Lamp(side * (x - 1.5f), 3, z, Hall.Amber * 0.9f, 7);
            }
            mesh.Block(0, Height - 0.6f, z, 2 * x - 9, 0.6f, 0.7f, Deep, 0.03f);
        }
        for (var i = 0; i < 90; i++)
        {
            var way = Hall.Way(i * 2.4f) * MathF.Sqrt(i + 1) * 1.75f;
            mesh.Block(way.X, Height - 0.06f, way.Y, 0.1f + i % 5 * 0.03f, 0.05f, 0.1f + i % 5 * 0.03f, Star, 0);
        }
    }
}
