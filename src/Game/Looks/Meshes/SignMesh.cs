/*
 * Make picks a drawing method by name, and each call builds a new mesh. The drawing methods
 * collect triangles in a Sign of their own, by way of Three, Four, Arc, Disc and Band, and ToMesh
 * turns them into a mesh with two parts. They draw on a plane whose second coordinate becomes Z on
 * the ground. Places on a circle are given as shares of a whole turn and a radius, where 0.5 is
 * the rim of a sign one metre across.
 */
namespace Korrin.Visuals;

/// Flat signs of the gangs on the ground, which warn before an attack lands there, one metre across. Each has two parts, so that documents
/// choose two colours.
internal static class SignMesh
{
    private const int StepsInCircle = 72;

    /// <summary>
    /// Names must match exactly, capitals included; the result is null for an unknown one.
    /// </summary>
    public static Mesh? Make(string name) =>
        name switch
        {
            "Bunting" => Bunting(),
            "Doily" => Doily(),
            "Sights" => Sights(),
            "Ticks" => Ticks(),
            "Soles" => Soles(),
            "Claim" => Claim(),
            "Form" => Form(),
            "Spiral" => Spiral(),
            "Paragraph" => Paragraph(),
            "Lane" => Lane(),
            "Strip" => Strip(),
            _ => null,
        };

    /// The edge of a circus ring, with pennants.
    private static Mesh Bunting()
    {
        var sign = new Sign();
        const int pennants = 24;
        for (var i = 0; i < pennants; i++)
        {
            var from = i / (float)pennants;
            var to = (i + 1f) / pennants;
            // The strip and the pennant under it take opposite parts. The count of pennants must
            // stay even, or two neighbours of one colour would meet where the circle closes.
            sign.Arc(i % 2, from, to, 0.455f, 0.5f);
            sign.Three((i + 1) % 2, Round(from, 0.445f), Round(to, 0.445f), Round((from + to) / 2, 0.36f));
        }
        return sign.ToMesh();
    }

    /// A lace doily, as under a perfume bottle.
    private static Mesh Doily()
    {
        var sign = new Sign();
        const int lobes = 18;
        for (var i = 0; i < lobes; i++)
        {
            var middle = Round((i + 0.5f) / lobes, 0.455f);
            sign.Disc(0, middle, 0.052f);
            sign.Disc(1, middle, 0.022f);
        }
        // The lobes reach inwards to 0.403, so they overlap this ring and the lace hangs together.
        sign.Arc(0, 0, 1, 0.405f, 0.44f);
        return sign.ToMesh();
    }

    /// The view through a pair of goggles.
    private static Mesh Sights()
    {
        var sign = new Sign();
        // Each quarter leaves out 6% at both ends, which makes four gaps of about 11 degrees.
        for (var i = 0; i < 4; i++)
            sign.Arc(0, (i + 0.06f) / 4, (i + 0.94f) / 4, 0.43f, 0.5f);
        sign.Arc(1, 0, 1, 0.385f, 0.41f);
        return sign.ToMesh();
    }

    /// Four wedges that point to the middle.
    private static Mesh Ticks()
    {
        var sign = new Sign();
        for (var i = 0; i < 4; i++)
        {
            var turn = i / 4f;
            // Only part 0 is filled here; part 1 stays empty.
            sign.Three(0, Round(turn - 0.022f, 0.5f), Round(turn + 0.022f, 0.5f), Round(turn, 0.16f));
        }
        return sign.ToMesh();
    }

    /// Two boots from below, in bars, the heel apart.
    private static Mesh Soles()
    {
        var sign = new Sign();
        const float bar = 0.052f;
        const float gap = 0.02f;
        const float heel = -0.17f;
        var halfWidth = new Curve([
            new(-0.4f, 0.045f),
            new(-0.35f, 0.085f),
            new(-0.2f, 0.088f),
            new(-0.08f, 0.075f),
            new(0.08f, 0.105f),
            new(0.2f, 0.122f),
            new(0.3f, 0.108f),
            new(0.37f, 0.06f),
            new(0.4f, 0.03f),
        ]);
        // Both boots come from the same widths, mirrored by the sign of side.
        for (var side = -1; side <= 1; side += 2)
        for (var z = -0.4f; z < 0.36f; z += bar + gap)
        {
            // Leaves out the bar that would cross the line between heel and sole. With these sizes
            // it is the one from -0.184 to -0.132, so the gap there runs from -0.204 to -0.112.
            if (z < heel && z + bar > heel)
                continue;
            var near = halfWidth.At(z);
            var far = halfWidth.At(z + bar);
            // The boots turn outwards: their middles are 0.15 from the centre line at the heel and
            // about 0.19 at the toes.
            var middle = side * (0.17f + 0.05f * z);
            sign.Four(
                0,
                new Vector2(middle - near, z),
                new Vector2(middle - far, z + bar),
                new Vector2(middle + far, z + bar),
                new Vector2(middle + near, z)
            );
        }
        sign.Arc(1, 0, 1, 0.46f, 0.5f);
        return sign.ToMesh();
    }

    /// A string on pegs, and a cross where to dig.
    private static Mesh Claim()
    {
        var sign = new Sign();
        const int pegs = 10;
        for (var i = 0; i < pegs; i++)
        {
            // The string stops short of each peg: the gap is centred on the peg's place and is a
            // little longer than the peg is wide.
            sign.Arc(0, (i + 0.16f) / pegs, (i + 0.84f) / pegs, 0.455f, 0.48f);
            sign.Disc(1, Round(i / (float)pegs, 0.468f), 0.034f);
        }
        // Each stroke runs through the centre to the opposite side, half a turn on, so two of them
        // make the cross.
        foreach (var turn in (float[])[0.125f, 0.375f])
            sign.Band(0, [Round(turn, 0.26f), Round(turn, 0.1f), Round(turn + 0.5f, 0.1f), Round(turn + 0.5f, 0.26f)], 0.075f);
        return sign.ToMesh();
    }

    /// A form that ends in a dotted line.
    private static Mesh Form()
    {
        var sign = new Sign();
        const int dashes = 9;
        for (var i = 0; i < dashes; i++)
        {
            // A dash fills the middle 70% of its ninth of the edge; the same two numbers serve all
            // four edges.
            var from = (i + 0.15f) / dashes - 0.5f;
            var to = (i + 0.85f) / dashes - 0.5f;
            foreach (var edge in (float[])[-0.5f, 0.5f])
            {
                sign.Band(0, [new(from, edge), new(to, edge)], 0.028f);
                sign.Band(0, [new(edge, from), new(edge, to)], 0.028f);
            }
        }
        for (var line = 0; line < 7; line++)
        {
            var z = 0.36f - line * 0.105f;
            var end = line is 3 or 6 ? 0.04f : 0.38f - line % 3 * 0.05f;
            sign.Band(1, [new(-0.38f, z), new(end, z)], line == 0 ? 0.06f : 0.034f);
        }
        return sign.ToMesh();
    }

    /// A spiral where a whirl is about to begin.
    private static Mesh Spiral()
    {
        var sign = new Sign();
        // Each arm has 13 points, which cover 0.36 of a turn while the radius grows from 0.12 to
        // 0.5. Arms alternate between the parts, so their number should stay even.
        for (var arm = 0; arm < 6; arm++)
            sign.Band(arm % 2, [.. Enumerable.Range(0, 13).Select(i => Round(arm / 6f + i * 0.03f, 0.12f + 0.38f * i / 12))], 0.085f);
        return sign.ToMesh();
    }

    /// A paragraph sign within the toothed edge of a stamp. Unlike the others it stands upright.
    private static Mesh Paragraph()
    {
        var sign = new Sign();
        Vector2[] half =
        [
            new(0.15f, 0.27f),
            new(0.09f, 0.35f),
            new(-0.01f, 0.375f),
            new(-0.11f, 0.34f),
            new(-0.155f, 0.25f),
            new(-0.11f, 0.165f),
            new(0, 0.10f),
            new(0.11f, 0.03f),
            new(0.155f, -0.06f),
            new(0.12f, -0.135f),
            new(0.04f, -0.17f),
        ];
        sign.Band(0, half, 0.085f);
        // Negating both coordinates turns the half by 180 degrees, and the two halves together
        // make the whole sign. A change to the points above therefore shows twice.
        sign.Band(0, [.. half.Select(place => -place)], 0.085f);
        const int teeth = 26;
        for (var i = 0; i < teeth; i++)
        {
            var from = i / (float)teeth;
            var to = (i + 1f) / teeth;
            sign.Arc(1, from, to, 0.425f, 0.455f);
            sign.Three(1, Round(from, 0.455f), Round(to, 0.455f), Round((from + to) / 2, 0.5f));
        }
        return sign.ToMesh(isUpright: true);
    }

    /// Arrows between two lines, from the sign's place to a metre ahead.
    private static Mesh Lane()
    {
        var sign = new Sign();
        const int arrows = 7;
        // Unlike the round signs, this one starts at its origin and runs to 1 along Z, so
        // stretching it in Z moves only the far end.
        foreach (var edge in (float[])[-0.48f, 0.48f])
            sign.Band(0, [new(edge, 0), new(edge, 1)], 0.04f);
        for (var i = 0; i < arrows; i++)
        {
            // Arrows repeat every seventh of the length; the last one has its point at about 0.96,
            // still within the lane.
            var z = (i + 0.2f) / arrows;
            sign.Band(1, [new(-0.34f, z), new(0, z + 0.07f), new(0.34f, z)], 0.035f);
        }
        return sign.ToMesh();
    }

    /// The whole ground of that lane.
    private static Mesh Strip()
    {
        var sign = new Sign();
        // The edges lie on the middle of Lane's border lines, so the 0.48 must change in both
        // places.
        sign.Four(0, new Vector2(-0.48f, 0), new Vector2(-0.48f, 1), new Vector2(0.48f, 1), new Vector2(0.48f, 0));
        return sign.ToMesh();
    }

    /// A point on the circle, after this share of a whole turn.
    private static Vector2 Round(float turn, float radius)
    {
        // Turn 0 points along the second axis and 0.25 along the first, so shares grow from Z
        // towards X on the ground.
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(sin, cos) * radius;
    }

    /// <summary>
    /// Collects the triangles of one sign. Corners of both parts share one list, and each part
    /// holds only indices into it.
    /// </summary>
    private sealed class Sign
    {
        private readonly List<Vertex> _corners = [];
        /// <summary>
        /// The place in this array is the part number that the drawing methods pass, so only 0 and
        /// 1 are valid.
        /// </summary>
        private readonly List<int>[] _parts =
        [
            [],
            [],
        ];

        public void Three(int part, Vector2 a, Vector2 b, Vector2 c) => AddThree(part, Flat(a), Flat(b), Flat(c));

        public void Four(int part, Vector2 a, Vector2 b, Vector2 c, Vector2 d) => Four(part, Flat(a), Flat(b), Flat(c), Flat(d));

        public void Four(int part, Vertex a, Vertex b, Vertex c, Vertex d)
        {
            AddThree(part, a, b, c);
            AddThree(part, a, c, d);
        }

        public void Arc(int part, float from, float to, float inner, float outer)
        {
            // Steps are cut down to a whole number: 0.22 of a turn gives 15.84 and so 15 steps.
            // The minimum of one keeps very short arcs from vanishing.
            var steps = Math.Max(1, (int)((to - from) * StepsInCircle));
            for (var i = 0; i < steps; i++)
            {
                var a = float.Lerp(from, to, i / (float)steps);
                var b = float.Lerp(from, to, (i + 1f) / steps);
                Four(part, Round(a, inner), Round(a, outer), Round(b, outer), Round(b, inner));
            }
        }

        public void Disc(int part, Vector2 middle, float radius)
        {
            const int steps = 12;
            for (var i = 0; i < steps; i++)
                Three(part, middle, middle + Round(i / (float)steps, radius), middle + Round((i + 1f) / steps, radius));
        }

        /// <summary>
        /// Draws a line of connected quads, one for each pair of neighbouring points; fewer than
        /// two points draw nothing.
        /// </summary>
        public void Band(int part, IReadOnlyList<Vector2> line, float width)
        {
            for (var i = 0; i + 1 < line.Count; i++)
                Four(part, line[i] - Aside(i), line[i + 1] - Aside(i + 1), line[i + 1] + Aside(i + 1), line[i] + Aside(i));

            Vector2 Aside(int i)
            {
                // An inner point takes its direction from the point before to the point after it.
                // Both quads that meet there thus share an edge and no gap opens at the bend. The
                // two ends use their only neighbour. The points compared here must differ, or
                // there is no direction to normalize.
                var way = Vector2.Normalize(line[Math.Min(i + 1, line.Count - 1)] - line[Math.Max(i - 1, 0)]);
                return new Vector2(way.Y, -way.X) * (width / 2);
            }
        }

        public Mesh ToMesh(bool isUpright = false)
        {
            var mesh = new Mesh();
            // To stand upright, the drawing's Z becomes the height and the depth becomes 0; the
            // normals then point along negative Z instead of up.
            mesh.SetVertices([
                .. isUpright
                    ? _corners.Select(corner =>
                        corner with
                        {
                            Position = new(corner.Position.X, corner.Position.Z, 0),
                            Normal = -Vector3.UnitZ,
                        }
                    )
                    : _corners,
            ]);
            // Empty parts are set as well, so a sign in one colour still has two parts.
            for (var part = 0; part < _parts.Length; part++)
                mesh.SetTriangles([.. _parts[part]], part);
            return mesh;
        }

        private void AddThree(int part, Vertex a, Vertex b, Vertex c)
        {
            // The indices must be taken before the corners are added, as they count from the
            // present end of the list. No corner is shared between triangles.
            _parts[part].AddRange([_corners.Count, _corners.Count + 1, _corners.Count + 2]);
            _corners.AddRange([a, b, c]);
        }

        private static Vertex Flat(Vector2 at) => new(new(at.X, 0, at.Y), Vector3.Up);
    }
}
