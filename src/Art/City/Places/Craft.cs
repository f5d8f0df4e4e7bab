namespace Art.City;

/// Things that are used in several places. Each is built in a frame whose z faces the visitor.
public static class Craft
{
    /// The length in metres of a fence's sections. A section that hides the hero is removed as a whole; a longer one would only get a hole.
    const float FenceSection = 5.4f;

    /// The height in metres from which on a round block counts as a house, which hides things behind it.
    const float TallDrum = 2;

    /// Builds steps that rise away from the visitor. The frame is in the middle of their upper edge, at the height of their foot. With
    /// `flank`, they get side walls of so many metres.
    public static void Stairs(Site site, Frame at, float width, float height, float run, Paint paint, float flank = 0)
    {
        Steps(site.Mesh, at, width, height, run, paint);
        width += flank * 2;
        Ramp(site, at, width, height, run);
        site.Hide(new(-width / 2, -0.1f, 0), new(width / 2, height, run), height / run);
    }

    /// The visible part of stairs.
    public static void Steps(MeshBuilder mesh, Frame at, float width, float height, float run, Paint paint)
    {
        var steps = Math.Max((int)MathF.Round(height / 0.2f), 1);
        mesh.At = at;
        for (var i = 0; i < steps; i++)
        {
            var low = height * i / steps;
            var high = height * (i + 1) / steps;
            var front = run * (steps - i) / steps;
            var isNear = mesh.Shows(run / steps);
            var back = isNear ? run * (steps - i - 1) / steps : 0;
            mesh.Box(new(-width / 2, isNear ? low : -0.1f, back), new(width / 2, high, front), paint, 0, Hidden.Behind);
            if (isNear) // only side faces below each step, so that a camera inside the stairs looks out
                mesh.Box(new(-width / 2, -0.1f, back), new(width / 2, low, front), paint, 0, ~Hidden.Ends);
            // Each step has a darker edge below. Otherwise white steps would look like a slope in the sun.
            mesh.Box(
                new(-width / 2 + 0.02f, low, front - 0.05f),
                new(width / 2 - 0.02f, high - 0.05f, front + 0.01f),
                paint.Shade(0.74f),
                0,
                Hidden.Behind
            );
        }
    }

    /// The solid part of stairs, on which figures walk.
    public static void Ramp(Site site, Frame at, float width, float height, float run) =>
        site.Solids.Add(
            Solid.Hull(
                Matter.Pavement,
                at,
                [
                    new(-width / 2, -0.5f, run),
                    new(width / 2, -0.5f, run),
                    new(-width / 2, 0, run),
                    new(width / 2, 0, run),
                    new(-width / 2, height, 0),
                    new(width / 2, height, 0),
                    new(-width / 2, -0.5f, 0),
                    new(width / 2, -0.5f, 0),
                ]
            )
        );

    /// Builds round hills that figures can run over. Each entry is the middle of the top, and the radius of the ball that protrudes from
    /// the ground there.
    public static void Hills(Site site, Frame at, Paint low, Paint high, params Vector4[] tops)
    {
        site.Mesh.At = at;
        Blob.Add(
            site.Mesh,
            [.. tops.Select(top => new Blob.Ball(new(top.X, top.Y - top.W, top.Z), top.W))],
            4,
            low,
            high,
            flat: -0.3f,
            crease: 0.05f // small, because the solid bodies are separate hills with open dips between them
        );
        foreach (var top in tops)
        {
            var hull = new List<Vector3> { new(top.X, top.Y, top.Z) };
            for (var depth = 0.15f; depth < top.Y + 0.3f; depth += 0.45f)
            {
                var radius = MathF.Sqrt(depth * (2 * top.W - depth));
                hull.AddRange(
                    Enumerable
                        .Range(0, 12)
                        .Select(i => MathF.SinCos(i * MathF.Tau / 12))
                        .Select(way => new Vector3(top.X + way.Sin * radius, top.Y - depth, top.Z + way.Cos * radius))
                );
            }
            site.Solids.Add(Solid.Hull(Matter.Ground, at, [.. hull]));
        }
    }

    /// Builds a round block that stands on a point of the frame.
    public static void Drum(
        Site site,
        Frame at,
        float x,
        float z,
        float radius,
        float low,
        float high,
        Paint paint,
        Matter matter = Matter.House,
        int sides = 28
    )
    {
        site.Mesh.At = at;
        site.Mesh.Cylinder(new(x, low, z), radius, high - low, sides, paint, 0.06f);
        var foot = at.Point(x, low, z);
        var outline = Outline.Circle(new(foot.X, foot.Z), radius, radius > 5 ? 24 : 12);
        var top = foot.Y + high - low;
        site.Solids.Add(Solid.Prism(matter, outline, foot.Y - (matter == Matter.Pavement ? 0.5f : 0), top));
        if (matter == Matter.House && high - low > TallDrum)
            site.Covers.Add(new(Outline.Circle(new(foot.X, foot.Z), radius, 12), foot.Y, top));
    }

    /// Builds a small roof with two slopes on which figures can stand. The frame is in the middle of its lower edge, the ridge runs along
    /// z.
    public static void Gable(
        Site site,
        Frame at,
        float width,
        float rise,
        float length,
        Paint tiles,
        Paint? wall = null,
        float thickness = 0.2f
    )
    {
        var mesh = site.Mesh;
        mesh.At = at;
        var (x, z) = (width / 2, length / 2);
        var skin = thickness / 2 * MathF.Sqrt(1 + rise * rise / (x * x));
        foreach (var side in new[] { -1, 1 })
            mesh.Beam(new(side * x, 0, 0), new(0, rise, 0), length, thickness, tiles, 0.04f);
        site.Solids.Add(
            Solid.Hull(
                Matter.House,
                at,
                [new(-x, 0, -z), new(x, 0, -z), new(-x, 0, z), new(x, 0, z), new(0, rise + skin, -z), new(0, rise + skin, z)]
            )
        );
        if (wall is not { } paint)
            return;
        z -= 0.3f;
        mesh.Triangle(new(x, 0, z), new(0, rise, z), new(-x, 0, z), paint);
        mesh.Triangle(new(-x, 0, -z), new(0, rise, -z), new(x, 0, -z), paint);
    }

    /// Builds a round striped roof. Figures can stand on it as far out as the walls below reach: beyond them it is only cloth.
    public static void Tent(Site site, Frame at, float top, float radius, float drop, float walls, Paint odd, Paint even)
    {
        site.Mesh.At = at;
        StreetThings.Canopy(site.Mesh, top, radius, drop, odd, even);
        var eaves = top - drop * walls / radius;
        site.Solids.Add(
            Solid.Hull(Matter.House, at, [.. Outline.Circle(default, walls, 8).Select(p => new Vector3(p.X, eaves, p.Y)), new(0, top, 0)])
        );
    }

    /// Letters on a board. The frame is in the middle of its lower edge.
    public static void Board(Site site, Frame at, string text, float size, Paint ground, Paint letters, float rim = 0.4f)
    {
        var half = Script.Width(text, size) / 2 + rim;
        site.Mesh.At = at;
        site.Mesh.Box(new(-half, 0, -0.12f), new(half, size + rim * 1.4f, 0.06f), ground, 0.05f);
        Script.Write(site.Detail, at.Move(0, rim * 0.7f, 0.13f), text, size, letters, 0.085f);
        site.Mesh.At = at;
    }

    /// Builds a ship's wheel, flat in the frame's x and y.
    public static void Wheel(MeshBuilder mesh, Frame at, float radius, Paint wood, Paint metal, int spokes = 8)
    {
        mesh.At = at;
        var rim = new Vector3[33];
        for (var i = 0; i < rim.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 32);
            rim[i] = new Vector3(sin, cos, 0) * radius;
        }
        mesh.KeepWhole();
        mesh.Tube(rim, radius * 0.075f, 6, wood);
        for (var i = 0; i < spokes; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / spokes);
            mesh.Beam(default, new Vector3(sin, cos, 0) * radius * 1.32f, radius * 0.09f, radius * 0.09f, wood, 0);
        }
        mesh.Beam(new(0, 0, -radius * 0.08f), new(0, 0, radius * 0.1f), radius * 0.36f, radius * 0.36f, metal, 0.04f);
        mesh.KeepsThin = false;
    }

    /// Builds a smooth, solid ball.
    public static void Ball(MeshBuilder mesh, Vector3 centre, float radius, Paint low, Paint high, int detail = 2) =>
        Blob.Add(mesh, [new(centre, radius)], detail, low, high);

    /// Puffs of steam that rise and spread from a point in the mesh's frame.
    public static void Steam(Site site, Vector3 from, float size)
    {
        var balls = new Blob.Ball[5];
        for (var i = 0; i < balls.Length; i++)
            balls[i] = new(
                from + new Vector3(MathF.Sin(i * 1.9f) * 0.35f * i, 0.5f + i * 0.75f, MathF.Cos(i * 2.3f) * 0.2f * i) * size,
                (0.3f + i * 0.13f) * size
            );
        Blob.Add(site.Detail.With(site.Mesh.At), balls, 2, Paint.Hex("DDE4EE", Kind.Leaf), Paint.Hex("FFFFFF", Kind.Leaf), crease: 0.3f);
    }

    /// Builds shelves full of goods in front of a warm light, at a point in the mesh's frame. `first` selects the goods that come first.
    public static void Shelves(MeshBuilder mesh, Vector3 foot, float width, int rows = 3, int first = 0)
    {
        const float step = 0.95f;
        const float place = 0.66f;
        string[] goods = ["E8604C", "F2B544", "7FB04E", "EFE6D3", "2B8C94", "F08A3C", "B5573C"];
        var (x, y, z) = (foot.X, foot.Y + 0.3f, foot.Z + 0.24f);
        var places = (int)(width / place);
        mesh.Block(x, foot.Y, foot.Z, width, rows * step + 0.35f, 0.1f, Paint.Light("FFB95A", 2.6f), 0);
        for (var row = 0; row < rows; row++, y += step)
        {
            mesh.Block(x, y, z, width + 0.1f, 0.06f, 0.5f, Palette.Wood, 0);
            for (var i = 0; i < places; i++)
            {
                var luck = (first * 5 + row * 3 + i * 7) * 0.618f % 1;
                if (luck < 0.85f)
                    mesh.Block(
                        x + (i - (places - 1) / 2f) * place,
                        y + 0.06f,
                        z,
                        0.3f + 0.26f * luck,
                        0.3f + 0.4f * (luck * 5 % 1),
                        0.34f,
                        Paint.Hex(goods[(first + row * 2 + i) % goods.Length]),
                        0
                    );
            }
        }
    }

    /// Builds a bulb that hangs on a wire from a point of the mesh's frame.
    public static void Bulb(MeshBuilder mesh, Vector3 from, float wire, float radius = 0.2f)
    {
        mesh.Block(from.X, from.Y - wire, from.Z, 0.03f, wire, 0.03f, Palette.Iron, 0);
        mesh.Cylinder(from - new Vector3(0, wire + 0.34f, 0), radius, 0.36f, 8, Paint.Light("FFC466", 7), 0);
    }

    /// Builds a pile of bamboo steamers on a point of the mesh's frame.
    public static void Steamers(MeshBuilder mesh, Vector3 foot, int count = 3, float radius = 0.42f)
    {
        for (var i = 0; i < count; i++)
            mesh.Cylinder(foot + new Vector3(0, i * 0.22f, 0), radius, 0.2f, 12, Palette.Wood, 0.02f);
    }

    /// Builds a fence between two points of the frame.
    public static void Fence(Site site, Frame at, Vector3 from, Vector3 to, Paint paint, float height = 1.1f)
    {
        site.Mesh.At = at;
        var sections = (int)MathF.Ceiling(Vector3.Distance(from, to) / FenceSection);
        for (var i = 0; i < sections; i++)
            Section(Vector3.Lerp(from, to, i / (float)sections), Vector3.Lerp(from, to, (i + 1f) / sections));
        var up = new Vector3(0, height / 2, 0);
        site.Beam(Matter.Fitting, from + up, to + up, height);

        void Section(Vector3 here, Vector3 there)
        {
            // The far post is built first: it joins the rails to one thing, separate from the section before.
            Post(there);
            foreach (var y in new[] { height * 0.45f, height * 0.9f })
                site.Mesh.Beam(here + new Vector3(0, y, 0), there + new Vector3(0, y, 0), 0.09f, 0.12f, paint, 0);
            var posts = Math.Max((int)(Vector3.Distance(here, there) / 1.8f), 1);
            for (var i = 0; i < posts; i++)
                Post(Vector3.Lerp(here, there, i / (float)posts));
        }

        void Post(Vector3 p) => site.Mesh.Block(p.X, p.Y, p.Z, 0.14f, height, 0.14f, paint, 0.03f);
    }

    /// Builds an open square with plants in its corners, as a place for later additions.
    public static void Yard(Site site, Frame at)
    {
        site.Mesh.At = at;
        foreach (var x in new[] { -1, 1 })
        {
            site.Place(StreetThings.Planter, x * 9, 0, -10, 0);
            site.Place(StreetThings.Bench, x * 9, 0, 0, x * -MathF.PI / 2);
            site.Place(Trees.Round, x * 9.5f, 0, -6, x, 0.9f);
            site.Place(StreetThings.Lamp, x * 9.5f, 0, 7, x * -MathF.PI / 2);
            site.Lamp(x * 8, 5.5f, 7, StreetThings.LampColor * 2, 13);
        }
    }

    /// Builds a closed round lid in the ground.
    public static void Hatch(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Paint steel = Paint.Hex("5E6E78", Kind.Metal);
        Paint dark = Paint.Hex("37444C", Kind.Metal);
        Paint amber = Palette.Amber;
        Drum(site, at, 0, 0, 5.4f, 0, 0.16f, dark, Matter.Pavement, 40);
        Drum(site, at, 0, 0, 4.7f, 0.16f, 0.3f, steel, Matter.Pavement, 40);
        for (var i = 0; i < 24; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 24);
            mesh.At = Frame.At(at.Point(sin * 5.05f, 0.16f, cos * 5.05f), MathF.Tau * i / 24);
            mesh.Block(0, 0, 0, 0.55f, 0.05f, 0.4f, i % 2 == 0 ? amber : dark, 0);
            if (i % 2 == 0)
                mesh.Block(0, 0.13f, -0.85f, 0.22f, 0.08f, 0.22f, dark, 0.03f);
        }
        Wheel(mesh, new Frame(at.Point(0, 0.62f, 0), at.X, at.Z, -at.Y), 1.5f, Paint.Hex("C9483A"), dark);
        mesh.At = at;
        mesh.Cylinder(new(0, 0.3f, 0), 0.25f, 0.3f, 12, dark);
        site.KeepOut(0, 0.3f, 0, 1.9f);
        foreach (var x in new[] { -8, 8 })
        {
            site.Place(StreetThings.Bench, x, 0, 2, x > 0 ? -MathF.PI / 2 : MathF.PI / 2);
            site.Place(StreetThings.Lamp, x, 0, -3, x > 0 ? -MathF.PI / 2 : MathF.PI / 2);
            site.Lamp(x * 0.8f, 5.5f, -3, StreetThings.LampColor * 2, 13);
        }
    }
}
