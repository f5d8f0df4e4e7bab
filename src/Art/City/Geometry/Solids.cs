namespace Art.City;

/// Shapes built up from a ground plan, in world coordinates.
public sealed partial class MeshBuilder
{
    /// Adds a ring between two outlines with equally many corners: ledges, parapets, kerbs. Its upper edges are softened.
    public void Ring(
        ReadOnlySpan<Vector2> outer,
        ReadOnlySpan<Vector2> inner,
        float low,
        float high,
        in Paint paint,
        bool under = false,
        bool inside = true,
        float bevel = 0.05f
    )
    {
        At = Frame.World;
        var reach = Vector2.Distance(outer[0], inner[0]) * 0.7f;
        if (high - low < _grain && reach < _grain)
            return;
        bevel = IsPlain ? 0 : Math.Min(bevel, (high - low) * 0.4f);
        inside &= high - low > _grain * 0.5f;
        under &= reach > _grain;
        for (var i = 0; i < outer.Length; i++)
        {
            var next = (i + 1) % outer.Length;
            Vector2 a = outer[i];
            Vector2 b = outer[next];
            Vector2 c = inner[next];
            Vector2 d = inner[i];
            if (Vector2.DistanceSquared(a, b) < 1e-4f)
                continue;
            var n = Outline.Outward(a, b);
            var out_ = new Vector3(n.X, 0, n.Y);
            Vector2 towardsD = Vector2.Normalize(d - a) * bevel * 1.2f;
            Vector2 towardsC = Vector2.Normalize(c - b) * bevel * 1.2f;
            var length = Vector2.Distance(a, b);
            var side = high - bevel - low;
            Reserve(8, 18);
            int b0 = Add(new(b.X, low, b.Y), out_, new(length, 0), paint);
            int b1 = Add(new(b.X, high - bevel, b.Y), out_, new(length, side), paint);
            int a1 = Add(new(a.X, high - bevel, a.Y), out_, new(0, side), paint);
            int a0 = Add(new(a.X, low, a.Y), out_, default, paint);
            Quad(b0, b1, a1, a0);
            int bt = Add(new(b.X + towardsC.X, high, b.Y + towardsC.Y), Vector3.UnitY, new(length, high - low), paint);
            int at = Add(new(a.X + towardsD.X, high, a.Y + towardsD.Y), Vector3.UnitY, new(0, high - low), paint);
            if (bevel > 0)
                Quad(b1, bt, at, a1);
            int ct = Add(new(c.X, high, c.Y), Vector3.UnitY, new(length, high - low + reach), paint);
            int dt = Add(new(d.X, high, d.Y), Vector3.UnitY, new(0, high - low + reach), paint);
            Quad(at, bt, ct, dt);
            if (inside)
                Quad(
                    new Vector3(d.X, low, d.Y),
                    new Vector3(d.X, high, d.Y),
                    new Vector3(c.X, high, c.Y),
                    new Vector3(c.X, low, c.Y),
                    paint
                );
            if (under)
                Quad(new Vector3(a.X, low, a.Y), new Vector3(d.X, low, d.Y), new Vector3(c.X, low, c.Y), new Vector3(b.X, low, b.Y), paint);
        }
    }

    /// Adds a block with a flat top.
    public void Raise(ReadOnlySpan<Vector2> outline, float low, float high, in Paint side, in Paint top)
    {
        At = Frame.World;
        if (IsSilent)
            return;
        for (var i = 0; i < outline.Length; i++)
        {
            Vector2 a = outline[i];
            Vector2 b = outline[(i + 1) % outline.Length];
            Quad(new Vector3(b.X, low, b.Y), new Vector3(b.X, high, b.Y), new Vector3(a.X, high, a.Y), new Vector3(a.X, low, a.Y), side);
        }
        Floor(outline, high, top);
    }

    /// Adds walls of windows. The corners are bevelled by a hand's breadth, so that light changes softly around them.
    public void Walls(
        ReadOnlySpan<Vector2> outline,
        float low,
        float high,
        in Cladding cladding,
        byte seed,
        int blank = 0,
        float bevel = 0.18f
    )
    {
        At = Frame.World;
        if (IsSilent)
            return;
        var storeys = Math.Max(MathF.Round((high - low) / cladding.Storey), 1);
        for (var i = 0; i < outline.Length; i++)
        {
            Vector2 a = outline[i];
            Vector2 b = outline[(i + 1) % outline.Length];
            Vector2 after = outline[(i + 2) % outline.Length];
            var length = Vector2.Distance(a, b);
            if (length < 0.01f)
                continue;
            Vector2 along = (b - a) / length;
            Vector2 normal = Outline.Outward(a, b);
            Vector2 next = Outline.Outward(b, after);
            var cut = IsPlain ? 0 : Math.Min(bevel, length * 0.2f);
            Vector2 from = a + along * cut;
            Vector2 to = b - along * cut;
            Vector2 turn = b + Vector2.Normalize(after - b) * Math.Min(bevel, Vector2.Distance(b, after) * 0.2f);

            Reserve(8, 12);
            var bays = Math.Max(MathF.Round((length - 2 * cut) / cladding.Bay), 1);
            var isBlank = (blank >> i & 1) != 0;
            var paint =
                !isBlank && length < cladding.Bay * 0.7f
                    ? cladding.Wall
                    : cladding.Wall.Window(
                        isBlank ? Kind.Blank : cladding.Windows,
                        (length - 2 * cut) / bays,
                        (high - low) / storeys,
                        seed
                    );
            var n = new Vector3(normal.X, 0, normal.Y);
            Quad(
                Add(new(to.X, low, to.Y), n, new(bays, 0), paint),
                Add(new(to.X, high, to.Y), n, new(bays, storeys), paint),
                Add(new(from.X, high, from.Y), n, new(0, storeys), paint),
                Add(new(from.X, low, from.Y), n, default, paint)
            );
            if (IsPlain)
                continue;
            var m = new Vector3(next.X, 0, next.Y);
            Quad(
                Add(new(turn.X, low, turn.Y), m, default, cladding.Wall),
                Add(new(turn.X, high, turn.Y), m, default, cladding.Wall),
                Add(new(to.X, high, to.Y), n, default, cladding.Wall),
                Add(new(to.X, low, to.Y), n, default, cladding.Wall)
            );
        }
    }
}

/// The material of a wall; sizes in metres.
public readonly record struct Cladding(Paint Wall, Kind Windows, float Bay, float Storey);
