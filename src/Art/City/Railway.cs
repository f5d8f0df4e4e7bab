namespace Art.City;

/// The elevated railway. It runs above an avenue, turns at a crossing and follows a street. Both ends are over the water.
public static class Railway
{
    public const int Avenue = 3;
    public const int Street = 2;
    public const int FirstRow = 2;
    public const float Height = 8.5f; // metres, top of the deck
    public const float CarriageLength = 17.4f; // metres from one carriage to the next

    /// Metres by which cars keep farther to the side below the line.
    public const float Berth = 0.4f;
    const float Bend = 38;
    const float Step = 7;
    const float Track = 2.05f;
    const Hidden Along = Hidden.Back | Hidden.Front;

    static readonly Paint Steel = Paint.Hex("2C6E73").Laid(Pattern.Plates);
    static readonly Paint Deck = Paint.Hex("8C8F8E").Laid(Pattern.Slabs);
    static readonly Paint Rail = Paint.Hex("C9CDCC", Kind.Metal);

    public static readonly Thing Carriage = new(1600, CarriageShape, Body.Block(2.9f, 3.6f, 16.8f)) { Name = "Carriage" };

    static readonly Vector3[] Line = [.. Path()];
    static readonly Vector3[] Even = [.. EvenSteps()];
    public static float Length => (Even.Length - 1) * Step;

    /// The steps of the line at which pillars support it.
    static readonly HashSet<int> Portals = [.. FindPortals()];

    public static void Build(Site site)
    {
        var path = Line;
        var mesh = site.Mesh;
        var detail = site.Detail;
        for (var i = 0; i + 1 < path.Length; i++)
        {
            Vector3 a = path[i];
            Vector3 b = path[i + 1];
            var length = Vector3.Distance(a, b);
            detail.At = mesh.At = Frame.Facing(a, b - a);
            // In a bend the outer side of the line is longer than the middle, and the inner side shorter.
            var (before, after) = (HalfTurn(i), HalfTurn(i + 1));
            float Start(float x) => x * before;
            float End(float x) => length - x * after;
            mesh.Box(new(-4.3f, -0.45f, -0.05f), new(4.3f, -0.1f, length + 0.05f), Deck, 0, Along);
            if (after != 0) // fills the gap between two slabs of the deck, just below them
                mesh.Box(new(-4.3f, -0.45f, length - 0.5f), new(4.3f, -0.11f, length + 0.5f), Deck, 0, Along);
            if (Math.Abs(a.X) < 800 && a.Z < 700)
                site.Box(Matter.House, new(-4.5f, -1.5f, 0), new(4.5f, 0, length));
            foreach (var side in new[] { -1, 1 })
            {
                var edge = side * 4.3f;
                site.Rail(new(edge, 0, Start(edge)), new(edge, 0, End(edge)), 0.85f);
                mesh.Box(new(edge - 0.18f, -1.5f, Start(edge) - 0.02f), new(edge + 0.18f, 0.85f, End(edge) + 0.02f), Steel, 0, Along);
                detail.Box(new(side * 2.2f - 0.2f, -1.4f, 0), new(side * 2.2f + 0.2f, -0.45f, length), Steel, 0, Along | Hidden.Above);
                foreach (var gauge in new[] { -0.75f, 0.75f })
                {
                    var rail = side * Track + gauge;
                    mesh.Box(new(rail - 0.05f, -0.1f, Start(rail)), new(rail + 0.05f, 0.1f, End(rail)), Rail, 0, Along | Hidden.Below);
                }
                for (var z = 0.3f; z < length; z += 0.9f)
                    detail.Box(
                        new(side * Track - 1.25f, -0.1f, z),
                        new(side * Track + 1.25f, 0, z + 0.3f),
                        Palette.DarkWood,
                        0,
                        Hidden.Below | Hidden.Ends
                    );
                for (var z = 0.6f; z < length; z += 1.75f)
                    detail.Box(
                        new(side * 4.5f - 0.06f, -1.45f, z),
                        new(side * 4.5f + 0.06f, 0.8f, z + 0.14f),
                        Steel.Shade(1.1f),
                        0,
                        Hidden.Below | (side > 0 ? Hidden.Left : Hidden.Right)
                    );
            }
            if (Portals.Contains(i))
                Portal(site);
        }
        mesh.At = Frame.World;
    }

    /// The tangent of half the angle by which the line turns to the right at one of its points.
    static float HalfTurn(int point)
    {
        if (point == 0 || point == Line.Length - 1)
            return 0;
        var before = Vector3.Normalize(Line[point] - Line[point - 1]);
        var after = Vector3.Normalize(Line[point + 1] - Line[point]);
        var turn = Vector3.Cross(before, after).Y / (1 + Vector3.Dot(before, after));
        return MathF.Abs(turn) < 0.001f ? 0 : turn;
    }

    static IEnumerable<int> FindPortals()
    {
        var sinceLast = 2;
        for (var i = 0; i + 1 < Line.Length; i++)
        {
            if (++sinceLast < 3 || !IsClear(Frame.Facing(Line[i], Line[i + 1] - Line[i])))
                continue;
            sinceLast = 0;
            yield return i;
        }
    }

    /// Whether a pillar can stand at a place, because no car drives there.
    static bool IsClear(Frame at)
    {
        const float reach = 2.2f; // metres from the middle of a lane, with some for the corners of a car that turns
        foreach (var side in new[] { -1, 1 })
        {
            var foot = at.Point(side * 3.4f, 0, 0);
            var place = new Vector2(foot.X, foot.Z);
            foreach (var lane in Lanes.All)
            {
                if (Vector2.Distance(lane.Start, place) > lane.Length * 2 + reach)
                    continue;
                for (var metres = 0f; metres < lane.Length; metres += 1)
                    if (Vector2.DistanceSquared(lane.PointAt(metres), place) < (lane.IsTurn ? reach * reach : 1.7f * 1.7f))
                        return false;
            }
        }
        return true;
    }

    static void Portal(Site site)
    {
        var mesh = site.Mesh;
        const float foot = -Height - 3;
        mesh.Box(new(-5, -2.3f, -0.45f), new(5, -1.45f, 0.45f), Steel, 0.06f);
        foreach (var side in new[] { -1, 1 })
        {
            var x = side * 3.4f;
            site.Box(Matter.House, new(x - 0.5f, foot, -0.5f), new(x + 0.5f, -1.5f, 0.5f));
            mesh.Box(new(x - 0.38f, foot, -0.38f), new(x + 0.38f, -2.2f, 0.38f), Steel, 0.08f);
            mesh.Box(new(x - 0.6f, foot, -0.6f), new(x + 0.6f, -Height + 1.1f, 0.6f), Palette.Kerb, 0.08f);
            mesh.Beam(new(x, -4.1f, 0), new(x - side * 1.9f, -2.2f, 0), 0.3f, 0.3f, Steel);
            mesh.Beam(new(x, -3.6f, 0), new(x + side * 1.3f, -2.2f, 0), 0.25f, 0.25f, Steel);
        }
    }

    static IEnumerable<Vector3> Path()
    {
        float along = Plan.Avenues[Avenue];
        float out_ = Plan.Streets[Street];
        Vector3 At(float a, float o)
        {
            var p = Plan.ToWorld(a, o);
            return new Vector3(p.X, Height, p.Y);
        }
        for (var o = 1150f; o > out_ + Bend; o -= Step)
            yield return At(along, o);
        for (var i = 0; i <= 8; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * i / 8);
            yield return At(along + (1 - cos) * Bend * Plan.Stretch(out_), out_ + (1 - sin) * Bend);
        }
        for (var a = along + Bend + Step; a < 1150; a += Step)
            yield return At(a, out_);
    }

    /// A train's place on the right-hand track, so many metres from the end of the line where it started; with isBack from the other end.
    /// The heading is in radians, clockwise from north.
    public static (Vector3 At, float Heading) At(float metres, bool isBack)
    {
        if (isBack)
            metres = Length - metres;
        var i = Math.Clamp((int)(metres / Step), 0, Even.Length - 3);
        var share = metres / Step - i;
        var way = Vector3.Lerp(Even[i + 1] - Even[i], Even[i + 2] - Even[i + 1], Math.Clamp(share, 0, 1));
        if (isBack)
            way = -way;
        var right = Vector3.Normalize(new(way.Z, 0, -way.X));
        return (Even[i] + (Even[i + 1] - Even[i]) * share + right * Track + Vector3.UnitY * 0.1f, MathF.Atan2(way.X, way.Z));
    }

    /// The same line in steps of equal length.
    static IEnumerable<Vector3> EvenSteps()
    {
        var at = Line[0];
        yield return at;
        for (var i = 1; i < Line.Length; )
        {
            var left = Vector3.Distance(at, Line[i]);
            if (left < Step)
                i++;
            else
                yield return at += (Line[i] - at) * (Step / left);
        }
    }

    static void CarriageShape(MeshBuilder mesh)
    {
        Paint white = Paint.Hex("F4EFE4", Kind.Metal);
        Paint coral = Paint.Hex("E8604C", Kind.Metal);
        Paint glass = Paint.Hex("33505E", Kind.CarGlass);
        mesh.Block(0, 0.5f, 0, 2.9f, 3.1f, 16.8f, white, 0.35f);
        mesh.Block(0, 0.75f, 0, 2.96f, 0.75f, 16.5f, coral, 0.1f);
        mesh.Block(0, 0.1f, 0, 2.3f, 0.6f, 14, Palette.Iron);
        for (var i = 0; i < 7; i++)
            mesh.Block(0, 1.75f, -7 + i * 2.33f, 2.96f, 1.05f, 1.7f, i % 3 == 1 ? Paint.Hex("3F6675", Kind.CarGlass) : glass, 0.06f);
        mesh.Block(0, 1.9f, 0, 2.9f, 0.8f, 15.6f, Paint.Light("FFDDA0", 3), 0.1f);
        mesh.Block(0, 1.8f, 0, 2.2f, 1.1f, 16.9f, glass, 0.08f);
        mesh.Block(0, 3.55f, 3, 1.8f, 0.3f, 3.4f, Palette.Steel, 0.08f);
        mesh.Block(0, 3.55f, -3.6f, 1.8f, 0.3f, 3.4f, Palette.Steel, 0.08f);
    }
}
