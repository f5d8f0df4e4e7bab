namespace Art.City;

/// Collects everything that the builders of one place add to the city.
public sealed class Site(Luck luck, float grain)
{
    public Luck Luck = luck;

    /// Separate random numbers for people who gather around things.
    public readonly Luck Company = luck.Again();
    public readonly MeshBuilder Mesh = new(grain) { IsPlastered = true };

    /// A mesh for rails, brackets and letters, which are drawn only at shorter distances.
    public readonly MeshBuilder Detail = new(Math.Min(grain * 2, MeshBuilder.Nothing)) { IsPlastered = true };
    public readonly List<(Thing Thing, SceneryCopy Copy)> Copies = [];
    public readonly List<Passerby> People = [];
    public readonly List<LampField.Lamp> Lamps = [];
    public readonly List<(Vector2[] Corners, float Height)> Footprints = [];
    public readonly List<SceneryCover> Covers = [];
    public readonly List<Vector2[]> Shores = [];
    public readonly List<Pool> Pools = [];
    public readonly List<PentRoof> PentRoofs = [];
    public readonly List<Parapet> Parapets = [];

    /// Visible things that are not solid, which passers-by must avoid: their middle and radius.
    public readonly List<(Vector3 At, float Radius)> Heaps = [];
    public readonly List<Solid> Solids = [];

    /// The visible parts, once the site is finished.
    public IReadOnlyList<Part> Parts { get; private set; } = [];

    /// Separates the following parts: with a centre, they are drawn as a whole or not at all. Without one they belong to the ground below
    /// them.
    public void Begin(Vector2? middle) => Mesh.Anchor = Detail.Anchor = middle;

    /// Finishes the site. Nothing can be added afterwards.
    public void Finish(Slab slab) =>
        Parts = [.. Mesh.Finish(draft => Tiles.Cut(draft, slab)), .. Detail.Finish(draft => Tiles.Cut(draft, slab))];

    public void Place(Thing thing, Vector3 at, float yaw = 0, float size = 1, Vector3? tint = null)
    {
        Copies.Add((thing, new SceneryCopy(at, yaw, size, tint)));
        Art.City.People.Gather(this, thing, at, yaw, size);
        foreach (var body in thing.Bodies)
            Solids.Add(body.At(at, yaw, size));
        if (thing.Spread > 0)
            Heaps.Add((at, thing.Spread * size));
    }

    /// Keeps passers-by away from a thing that is not solid, around a point of the present frame.
    public void KeepOut(float x, float y, float z, float radius) => Heaps.Add((Mesh.At.Point(x, y, z), radius));

    /// Adds a copy of a thing in the mesh's present frame.
    public void Place(Thing thing, float x, float y, float z, float yaw = 0, float size = 1, Vector3? tint = null)
    {
        var forward = Mesh.At.Z;
        Place(thing, Mesh.At.Point(x, y, z), MathF.Atan2(forward.X, forward.Z) + yaw, size, tint);
    }

    /// Adds a solid building or a part of one, from the ground or from `low` up. Things behind it are not drawn, so set `low` where it has
    /// no walls.
    public void House(Vector2[] outline, float high, float low = -1)
    {
        Footprints.Add((outline, high));
        Covers.Add(new(outline, low, high));
        Solids.Add(Solid.Prism(Matter.House, outline, low, high));
    }

    /// Lets figures stand on the low wall round a roof.
    public void Parapet(Vector2[] outline, float floor, float height)
    {
        for (var side = 0; side < outline.Length; side++)
            Parapets.Add(new(Outline.Wall(outline, side, floor), Outline.Side(outline, side), height));
    }

    /// Adds an upright box in the present frame that hides things behind it, which are then not drawn. Its top may slope down to the front
    /// by `fall` for each metre, or storeys may jut out over it.
    public void Hide(Vector3 min, Vector3 max, float fall = 0, SceneryStoreys storeys = default)
    {
        var at = Mesh.At;
        Covers.Add(
            new([Corner(min.X, min.Z), Corner(min.X, max.Z), Corner(max.X, max.Z), Corner(max.X, min.Z)], at.Point(min).Y, at.Point(max).Y)
            {
                Fall = new Vector2(at.Z.X, at.Z.Z) * fall,
                Storeys = storeys,
            }
        );

        Vector2 Corner(float x, float z) => new(at.Point(x, 0, z).X, at.Point(x, 0, z).Z);
    }

    /// Adds a solid box in the mesh's present frame.
    public void Box(Matter matter, Vector3 min, Vector3 max)
    {
        var at = Mesh.At;
        var size = (max - min) * new Vector3(at.X.Length(), at.Y.Length(), at.Z.Length());
        Solids.Add(new(matter, ShapeKind.Box, at.Point((min + max) / 2), Solid.Turned(at), size));
    }

    /// Adds a solid block, centred on a point of the present frame.
    public void Block(Matter matter, float x, float y, float z, float width, float height, float depth) =>
        Box(matter, new(x - width / 2, y, z - depth / 2), new(x + width / 2, y + height, z + depth / 2));

    /// Adds a solid bar between two points of the present frame. Without a height it is square.
    public void Beam(Matter matter, Vector3 from, Vector3 to, float width, float height = 0)
    {
        Vector3 a = Mesh.At.Point(from);
        Vector3 b = Mesh.At.Point(to);
        Solids.Add(
            new(
                matter,
                ShapeKind.Box,
                (a + b) / 2,
                Solid.Turned(Frame.Facing(a, b - a)),
                new(width, height > 0 ? height : width, Vector3.Distance(a, b))
            )
        );
    }

    /// Adds the body of a rail between two points of the present frame. It is thick enough for figures that leap over it.
    public void Rail(Vector3 from, Vector3 to, float height)
    {
        var along = Frame.Facing(Mesh.At.Point(from), Mesh.At.Point(to) - Mesh.At.Point(from));
        Solids.Add(
            new(
                Matter.Fitting,
                ShapeKind.Box,
                Mesh.At.Point((from + to) / 2 + new Vector3(0, height / 2, 0)),
                Solid.Turned(along),
                new(0.3f, height, Vector3.Distance(from, to))
            )
        );
    }

    public void Beam(Matter matter, Vector3 from, Vector3 to, float width, in Paint paint)
    {
        Mesh.Beam(from, to, width, width, paint, 0);
        Beam(matter, from, to, width);
    }

    /// The same as a visible block.
    public void Block(Matter matter, float x, float y, float z, float width, float height, float depth, in Paint paint, float bevel = 0.03f)
    {
        Mesh.Block(x, y, z, width, height, depth, paint, bevel);
        Block(matter, x, y, z, width, height, depth);
    }

    /// Adds a solid of revolution in the present frame, visible and solid.
    public void Lathe(Matter matter, Vector3 centre, ReadOnlySpan<Vector2> profile, int sides, in Paint paint, bool smooth = false)
    {
        Mesh.Lathe(centre, profile, sides, paint, smooth);
        Solids.Add(Solid.Round(matter, Mesh.At.Move(centre.X, centre.Y, centre.Z), profile));
    }

    /// Adds one solid body around balls in the present frame, which must be close together.
    public void Balls(Matter matter, params ReadOnlySpan<Blob.Ball> balls)
    {
        var corners = new List<Vector3>();
        foreach (var ball in balls)
            corners.AddRange(Round(ball));
        Solids.Add(Solid.Hull(matter, Mesh.At, [.. corners]));
    }

    /// The corners of a ball, without its underside.
    static IEnumerable<Vector3> Round(Blob.Ball ball)
    {
        const int sides = 10;
        yield return ball.Centre + new Vector3(0, ball.Radius, 0);
        foreach (var height in new[] { -0.6f, 0, 0.45f, 0.8f })
            for (var i = 0; i < sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                var reach = MathF.Sqrt(1 - height * height);
                yield return ball.Centre + new Vector3(sin * reach, height, cos * reach) * ball.Radius;
            }
    }

    /// Adds convex ground above the water. The sea becomes shallow and white around it.
    public void Land(Vector2[] corners) => Shores.Add(corners);

    /// Adds water on the ground, and a bank on which figures can walk. `shore` returns the water's edge, moved outwards by so many metres.
    /// `profile` lists such distances, from the outside in, each with the bank's height there. Returns the rows of the bank's surface.
    public Vector3[][] Pond(Func<float, Vector2[]> shore, float ground, float depth, params Vector2[] profile)
    {
        var rings = profile.Select(step => shore(step.X).Select(p => new Vector3(p.X, ground + step.Y, p.Y)).ToArray()).ToArray();
        var count = rings[0].Length;
        Vector3[][] rows = [.. Enumerable.Range(0, count + 1).Select(j => rings.Select(ring => ring[j % count]).ToArray())];
        Solids.Add(Solid.Land(Matter.Pavement, rows));
        Pools.Add(new(shore(0), ground + depth));
        return rows;
    }

    /// Adds round water in the mesh's present frame. The caller must build its rim.
    public void Basin(float radius, float level)
    {
        var at = Mesh.At.Point(0, level, 0);
        Pools.Add(new(Outline.Circle(new(at.X, at.Z), radius, 16), at.Y));
    }

    public void Lamp(Vector3 at, Vector3 color, float reach) => Lamps.Add(new LampField.Lamp(at, color, reach));

    public void Lamp(float x, float y, float z, Vector3 color, float reach) => Lamp(Mesh.At.Point(x, y, z), color, reach);
}
