namespace Art.City;

/// Timber and plaster on a stone base. Each storey juts out and leans in its own direction, below a steep, bent slate roof.
public static class WizardHouse
{
    const float StoneStorey = 2.9f;
    const float Storey = 2.7f;
    const float Step = 0.45f;

    /// Metres by which a storey juts out over the one below.
    const float Jut = 0.35f;

    /// Metres by which the parts that close a gap overlap behind it, so that leaning storeys leave no openings.
    const float Lap = 0.3f;

    /// The ridges' shift off the middle, in metres. It has the same direction in the world for all houses.
    static readonly Vector3 Lean = new(1.74f, 0, 0.47f);

    /// The sides that flat things such as leaves and panes don't need, because they protrude too little.
    const Hidden Flat = Hidden.Back | Hidden.Ends | Hidden.Above | Hidden.Below;
    static readonly string[] Plaster = ["E8DCC8", "D9CBE0", "E9CFAE", "CFD6DE", "E6C7C4"];
    static readonly string[] Slates = ["666A98", "71679E", "58748F", "7C6C90"];
    static readonly Paint Timber = Paint.Hex("543A3C").Laid(Pattern.Grain);
    static readonly Paint Stone = Paint.Hex("948CA0");
    static readonly Paint Glow = Paint.Light("FFB765", 6);

    /// Builds a house. Its z faces the lane.
    public static void Build(Site site, Frame frame, float width, float depth, int? height = null)
    {
        var mesh = site.Mesh;
        var luck = site.Luck;
        var plaster = Paint.Hex(luck.Pick(Plaster));
        var slate = Paint.Hex(luck.Pick(Slates), Kind.RoofTiles).Laid(Pattern.Slates);
        var seed = luck.Byte();
        var storeys =
            height
            ?? (
                luck.Chance(0.55f) ? 2
                : luck.Chance(0.6f) ? 1
                : 3
            );

        mesh.At = frame;
        Walls(mesh, width, depth, -3.5f, StoneStorey + Lap, Stone.As(Kind.Cobble), Kind.Plain, seed);
        site.Box(Matter.House, new(-width / 2, -3.5f, -depth / 2), new(width / 2, StoneStorey, depth / 2));
        // This box is inside the house however the storeys lean, since each juts out over it.
        site.Hide(
            new(-width / 2, -3.5f, -depth / 2),
            new(width / 2, StoneStorey + storeys * Storey, depth / 2),
            storeys: new(frame.Origin.Y + StoneStorey, Storey, Jut)
        );
        Ivy(site.Detail, frame, luck, width, depth);
        GardenThings.Yard(site, frame, width, depth, Village.HeightAt);
        mesh.At = frame.Move(0, 0, depth / 2);
        OnWall(mesh, 0, 0, 1.5f, 2.35f, 0.12f, Timber);
        OnWall(mesh, 0, 0, 1.15f, 2.1f, 0.15f, Paint.Hex(luck.Pick("7A3F6B", "2F6F73", "A5522F")), Flat);
        foreach (var side in new[] { -1, 1 })
        {
            OnWall(mesh, side * width * 0.31f, 1.0f, 1.25f, 1.25f, 0.08f, Timber);
            OnWall(mesh, side * width * 0.31f, 1.1f, 1.0f, 1.0f, 0.11f, Glow, Flat);
            OnWall(mesh, side * width * 0.31f, 1.1f, 0.06f, 1.0f, 0.13f, Timber, Flat);
            OnWall(mesh, side * width * 0.31f, 1.57f, 1.0f, 0.06f, 0.13f, Timber, Flat);
        }
        site.Lamp(0, 1.6f, depth / 2 + 1.6f, new Vector3(1, 0.55f, 0.22f) * 1.3f, 7);

        var level = frame.Move(0, StoneStorey, 0);
        for (var i = 0; i < storeys; i++)
        {
            width += Jut * 2;
            depth += Jut * 2;
            level = level.Tilt(luck.Between(-0.035f, 0.035f)).Turn(luck.Between(-0.035f, 0.035f));
            mesh.At = level;
            Walls(mesh, width, depth, 0, Storey, plaster, Kind.Leaded, seed);
            if (i + 1 < storeys)
                Walls(mesh, width, depth, Storey, Storey + Lap, Timber, Kind.Plain, seed);
            Underside(mesh, width, depth);
            site.Box(Matter.House, new(-width / 2, 0, -depth / 2), new(width / 2, Storey, depth / 2));
            Frames(site, level, width, depth);
            Flowers(site.Detail, level, luck, width, depth);
            level = level.Move(0, Storey, 0);
        }
        Roof(site, level.Tilt(luck.Between(-0.05f, 0.05f)), width, depth, luck.Between(5.2f, 7.4f), plaster, slate);
        Doorstep(mesh, frame, depth); // not right after the door, so that `SmallThings` does not join them to one thing
        mesh.At = Frame.World;
        site.Footprints.Add((Outline.Box(frame, width, depth), frame.Origin.Y + StoneStorey + storeys * Storey + 2));
    }

    /// Where the hill falls away before the door, steps lead down to it.
    static void Doorstep(MeshBuilder mesh, Frame frame, float depth)
    {
        var before = frame.Point(0, 0, depth / 2 + 1.3f);
        var ground = Math.Min(Village.HeightAt(new(before.X, before.Z)) - before.Y, 0);
        var steps = 1 + (int)(-ground / Step);
        for (var i = 0; i < steps; i++)
        {
            var reach = 0.5f + 0.75f * (i + 1) / steps;
            mesh.Block(
                0,
                ground - 0.2f,
                depth / 2 + reach / 2,
                2.1f + 0.02f * i,
                0.35f - ground * (steps - i) / steps,
                reach,
                Stone,
                0.06f
            );
        }
    }

    static void Walls(MeshBuilder mesh, float width, float depth, float low, float high, Paint paint, Kind windows, byte seed)
    {
        float x = width / 2;
        float z = depth / 2;
        Vector2[] corners = [new(-x, -z), new(-x, z), new(x, z), new(x, -z)];
        for (var i = 0; i < 4; i++)
        {
            Vector2 a = corners[i];
            Vector2 b = corners[(i + 1) % 4];
            var length = Vector2.Distance(a, b);
            var bays = Math.Max(MathF.Round(length / 2.6f), 1);
            Vector3 p = new(b.X, low, b.Y);
            Vector3 q = new(b.X, high, b.Y);
            Vector3 r = new(a.X, high, a.Y);
            Vector3 s = new(a.X, low, a.Y);
            if (windows == Kind.Plain)
                mesh.Quad(p, q, r, s, paint);
            else
                mesh.Quad(p, q, r, s, paint.Window(windows, length / bays, high - low, seed), new(bays, 0), new(0, 1));
        }
    }

    /// Closes a storey from below where it juts out. There is no ceiling over the room, so that a camera inside can look out.
    static void Underside(MeshBuilder mesh, float width, float depth)
    {
        const float seam = 0.03f; // metres by which it continues under the sill, so that no bright line shows between them
        foreach (var turn in new[] { 0, 1, 2, 3 })
        {
            var (x, z) = turn % 2 == 0 ? (width / 2 + seam, depth / 2 + seam) : (depth / 2 + seam, width / 2 + seam);
            var (sin, cos) = (
                turn is 1 ? 1
                : turn is 3 ? -1
                : 0,
                turn is 0 ? 1
                : turn is 2 ? -1
                : 0
            );
            const float reach = Jut + Lap + seam;
            mesh.Quad(At(-x + reach, z - reach), At(x - reach, z - reach), At(x, z), At(-x, z), Timber);

            Vector3 At(float along, float away) => new(along * cos + away * sin, 0, away * cos - along * sin);
        }
    }

    /// Side windows of the stone storey, and green that climbs a corner.
    static void Ivy(MeshBuilder mesh, Frame frame, Luck luck, float width, float depth)
    {
        foreach (var side in new[] { -1, 1 })
        {
            mesh.At = frame.Turn(side * MathF.PI / 2).Move(0, 0, width / 2);
            OnWall(mesh, 0, 1.0f, 1.2f, 1.2f, 0.08f, Timber);
            OnWall(mesh, 0, 1.1f, 0.95f, 0.95f, 0.11f, luck.Chance(0.6f) ? Glow : Paint.Hex("3B3E58"), Flat);
            OnWall(mesh, 0, 1.1f, 0.06f, 0.95f, 0.13f, Timber, Flat);
        }
        mesh.At = frame;
        if (luck.Chance(0.4f))
            return;
        var x = luck.Chance(0.5f) ? 1 : -1;
        var balls = new Blob.Ball[7];
        for (var i = 0; i < balls.Length; i++)
            balls[i] = new(
                new Vector3(x * (width / 2 - 0.3f * i * luck.Next()), 0.2f + i * 0.75f, depth / 2 - 0.2f * luck.Next()),
                luck.Between(0.45f, 0.7f) * (1 - i * 0.06f)
            );
        Blob.Add(mesh, balls, 2, Paint.Hex("2F5F4C", Kind.Leaf), Paint.Hex("7FA85A", Kind.Leaf), crease: 0.25f);
    }

    static void Flowers(MeshBuilder mesh, Frame frame, Luck luck, float width, float depth)
    {
        mesh.At = frame;
        var bays = Math.Max((int)MathF.Round(width / 2.6f), 1);
        for (var i = 0; i < bays; i++)
        {
            if (luck.Chance(0.35f))
                continue;
            var x = -width / 2 + width * (i + 0.5f) / bays;
            mesh.Block(x, 0.42f, depth / 2 + 0.2f, 1.3f, 0.24f, 0.34f, Timber, 0.04f, Hidden.Back);
            mesh.Block(x, 0.6f, depth / 2 + 0.2f, 1.2f, 0.2f, 0.4f, Paint.Hex("4F8A55", Kind.Leaf), 0.1f, Hidden.Back);
            var bloom = Paint.Hex(luck.Pick("F2748C", "F2B544", "C98BE0", "F4EFE4"), Kind.Leaf);
            for (var k = 0; k < 5; k++)
                mesh.Block(x - 0.48f + k * 0.24f, 0.72f + 0.06f * (k % 2), depth / 2 + 0.24f, 0.15f, 0.14f, 0.15f, bloom, 0);
        }
    }

    /// Sills and plates run around the house, posts stand between the windows, and braces lean in the corners.
    static void Frames(Site site, Frame frame, float width, float depth)
    {
        for (var turn = 0; turn < 4; turn++)
        {
            var (length, away) = turn % 2 == 0 ? (width, depth / 2) : (depth, width / 2);
            site.Mesh.At = site.Detail.At = frame.Turn(turn * MathF.PI / 2).Move(0, 0, away);
            foreach (var y in new[] { 0f, Storey - 0.24f })
                OnWall(site.Mesh, 0, y, length + 0.2f, 0.25f, 0.09f, Timber);
            var bays = Math.Max((int)MathF.Round(length / 2.6f), 1);
            for (var i = 0; i <= bays; i++)
                OnWall(site.Mesh, -length / 2 + length * i / bays, 0, 0.22f, Storey, 0.07f, Timber);
            if (turn % 2 != 0)
                continue;
            foreach (var end in new[] { -1, 1 })
                site.Detail.Beam(
                    new(end * (length / 2 - 0.1f), Storey - 0.3f, 0.03f),
                    new(end * (length / 2 - 0.95f), 0.2f, 0.03f),
                    0.05f,
                    0.16f,
                    Timber,
                    0,
                    end < 0 ? Hidden.Right : Hidden.Left
                );
        }
    }

    /// Fixes a part to a wall. It has no back, because walls are drawn from outside only, and a camera inside the house must be able to
    /// look out.
    static void OnWall(
        MeshBuilder mesh,
        float x,
        float y,
        float width,
        float height,
        float depth,
        in Paint paint,
        Hidden hidden = Hidden.Back
    ) => mesh.Box(new(x - width / 2, y, 0), new(x + width / 2, y + height, depth), paint, 0, hidden);

    /// Builds the roof. Its ridge runs from front to back; the slopes are hollow and the ridge sags and drifts.
    static void Roof(Site site, Frame frame, float width, float depth, float rise, Paint plaster, Paint slate)
    {
        var mesh = site.Mesh;
        var luck = site.Luck;
        const float over = 0.75f;
        const int along = 7;
        const int up = 7;
        float x = width / 2 + over;
        float z = depth / 2 + over;
        float drift = luck.Between(-0.25f, 0.25f) + Vector3.Dot(Lean, frame.X);
        float pull = Vector3.Dot(Lean, frame.Z);
        float sag = luck.Between(0.2f, 0.7f);
        Vector3 At(int side, float s, float t) // s from front to back, t from eave to ridge
        {
            var hollow = MathF.Pow(t, 1.35f);
            return new Vector3(
                side * x * (1 - t) + drift * hollow,
                -0.35f + rise * hollow - sag * MathF.Sin(s * MathF.PI) * t + 0.35f * (2 * s - 1) * (2 * s - 1) * t,
                z * (1 - 2 * s) * (1 + 0.06f * t) + pull * hollow
            );
        }
        mesh.At = frame;
        site.Solids.Add(
            Solid.Hull(
                Matter.House,
                frame,
                [At(1, 0, 0), At(1, 1, 0), At(-1, 0, 0), At(-1, 1, 0), At(1, 0, 1), At(1, 0.5f, 1), At(1, 1, 1)]
            )
        );
        foreach (var side in new[] { -1, 1 })
        {
            var rows = new Vector3[up][];
            for (var j = 0; j < up; j++)
            {
                rows[j] = new Vector3[along];
                for (var i = 0; i < along; i++)
                    rows[j][i] = At(side, side > 0 ? 1 - i / (along - 1f) : i / (along - 1f), j / (up - 1f));
            }
            mesh.Skin(rows, slate, cell: new Vector2(2 * z / (along - 1), MathF.Sqrt(x * x + rise * rise) / (up - 1)));
            for (var j = 0; j + 1 < up; j++) // the edge boards, and the underside where the roof juts out over a gable
                foreach (var end in new[] { 0, 1 })
                {
                    Vector3 a = At(side, end, j / (up - 1f)) - new Vector3(0, 0.1f, 0);
                    Vector3 b = At(side, end, (j + 1) / (up - 1f)) - new Vector3(0, 0.1f, 0);
                    mesh.Beam(a, b, 0.18f, 0.34f, Timber, 0.03f);
                    var wall = MathF.Abs(end - (over + Lap) / z / 2);
                    Vector3 c = At(side, wall, (j + 1) / (up - 1f)) - new Vector3(0, 0.1f, 0);
                    Vector3 d = At(side, wall, j / (up - 1f)) - new Vector3(0, 0.1f, 0);
                    if (side > 0 == (end == 0))
                        mesh.Quad(a, b, c, d, Timber);
                    else
                        mesh.Quad(d, c, b, a, Timber);
                }
            Vector3 p = At(side, 0, 0);
            Vector3 q = At(side, 1, 0);
            mesh.Beam(p, q, 0.24f, 0.24f, Timber, 0.04f);
            var wayIn = new Vector3(-side * (over + Lap), 0, 0);
            // Built in two halves, because `SmallThings` treats slender faces as boards, which stay when the house is removed.
            foreach (var (a, b) in new[] { (p, (p + q) / 2), ((p + q) / 2, q) })
                if (side > 0)
                    mesh.Quad(a, a + wayIn, b + wayIn, b, Timber);
                else
                    mesh.Quad(b, b + wayIn, a + wayIn, a, Timber);
        }
        var ridge = new Vector3[along];
        for (var i = 0; i < along; i++)
            ridge[i] = At(1, i / (along - 1f), 1) + new Vector3(0, 0.08f, 0);
        mesh.Tube(ridge, 0.17f, 6, slate.As(Kind.Plain).Shade(0.8f));

        // Gables with a lit round window.
        foreach (var end in new[] { 0, 1 })
        {
            var zEnd = (depth / 2) * (end == 0 ? 1 : -1);
            for (var j = 0; j + 1 < up; j++)
            {
                float t0 = j / (up - 1f);
                float t1 = (j + 1) / (up - 1f);
                Vector3 Inner(int side, float t) =>
                    At(side, MathF.Abs(end - over / z / 2), t) with
                    {
                        Z = zEnd + pull * MathF.Pow(t, 1.35f),
                    } - new Vector3(0, t > 0 ? 0.06f : 0, 0);
                Vector3 a = Inner(-1, t0);
                Vector3 b = Inner(-1, t1);
                Vector3 c = Inner(1, t1);
                Vector3 d = Inner(1, t0);
                if (end == 0)
                    mesh.Quad(d, c, b, a, plaster);
                else
                    mesh.Quad(a, b, c, d, plaster);
            }
            var eye = new Vector3(drift * 0.3f, rise * 0.3f, zEnd + pull * 0.3f);
            var rising = Vector3.Normalize(frame.Y * rise + frame.Z * pull);
            var outwards = Vector3.Normalize(frame.Z * rise - frame.Y * pull);
            mesh.At = new Frame(frame.Point(eye), frame.X, outwards * (end == 0 ? 1 : -1), rising * (end == 0 ? -1 : 1));
            mesh.Cylinder(new(0, -0.05f, 0), 0.72f, 0.2f, 14, Timber);
            mesh.Cylinder(new(0, 0, 0), 0.55f, 0.2f, 14, Glow, 0);
            mesh.Block(0, 0.1f, 0, 0.07f, 0.16f, 1.1f, Timber, 0);
            mesh.Block(0, 0.1f, 0, 1.1f, 0.16f, 0.07f, Timber, 0);
            mesh.At = frame;
        }
        // A crooked chimney.
        var foot = At(luck.Chance(0.5f) ? 1 : -1, luck.Between(0.25f, 0.75f), 0.5f);
        mesh.At = frame.Move(foot.X, foot.Y - 0.6f, foot.Z).Tilt(luck.Between(-0.12f, 0.12f));
        site.Block(Matter.House, 0, 0, 0, 1.0f, 2.6f, 1.0f, Stone.Laid(Pattern.Bricks), 0.08f);
        mesh.At = mesh.At.Move(0, 2.5f, 0).Tilt(luck.Between(-0.3f, 0.3f));
        site.Block(Matter.House, 0, 0, 0, 0.8f, 1.7f, 0.8f, Stone.Shade(1.1f).Laid(Pattern.Bricks), 0.08f);
        mesh.Block(0, 1.6f, 0, 1.1f, 0.22f, 1.1f, Stone, 0.05f);
        mesh.Cylinder(new(0, 1.8f, 0), 0.24f, 0.6f, 8, Paint.Hex("B86A4B"));
        mesh.At = Frame.World;
    }
}
