namespace Art.City;

/// Hollow-curved roofs with raised corners.
public static class TileRoof
{
    const int Across = 13;
    const int Up = 6;

    /// The share of eaves and hip that a raised corner takes up.
    const float Corner = 0.28f;

    /// Builds a roof with four slopes. The frame is in the middle of the wall's top; the ridge runs along x.
    public static void Hip(
        Site site,
        Frame frame,
        float width,
        float depth,
        float rise,
        float overhang,
        Paint tiles,
        Paint ridge,
        float lift = 0.9f,
        Paint? bulbs = null
    )
    {
        float w = width / 2 + overhang;
        float d = depth / 2 + overhang;
        float r = Math.Max(w - d * 0.85f, 0.6f);
        var mesh = site.Mesh;
        site.Solids.Add(
            Solid.Hull(Matter.House, frame, [new(-w, 0, -d), new(w, 0, -d), new(-w, 0, d), new(w, 0, d), new(-r, rise, 0), new(r, rise, 0)])
        );
        Slope(frame, w, r, d, 0);
        Slope(frame.Turn(MathF.PI), w, r, d, 0);
        Slope(frame.Turn(MathF.PI / 2), d, 0, w, r);
        Slope(frame.Turn(-MathF.PI / 2), d, 0, w, r);
        mesh.At = frame;
        mesh.Box(new(-r - 0.3f, rise - 0.15f, -0.2f), new(r + 0.3f, rise + 0.35f, 0.2f), ridge, 0.08f);
        foreach (var side in new[] { -1, 1 })
        {
            mesh.Box(new(side * (r + 0.1f) - 0.25f, rise - 0.1f, -0.25f), new(side * (r + 0.1f) + 0.25f, rise + 0.85f, 0.25f), ridge, 0.1f);
            foreach (var front in new[] { -1, 1 })
            {
                var hip = new Vector3[7];
                for (var i = 0; i < hip.Length; i++)
                {
                    var t = i / 6f;
                    hip[i] = new Vector3(side * (w + (r - w) * t), Height(1, t) + 0.08f, front * d * (1 - t));
                }
                site.Solids.Add(Solid.Hull(Matter.House, frame, RaisedCorner(new(side * w, 0, front * d), new(side * r, rise, 0))));
                hip[0] += new Vector3(side * 0.25f, 0.3f, front * 0.25f);
                mesh.Tube(hip, 0.13f, 6, ridge, 0.18f);
            }
        }
        // The board below the eaves.
        mesh.Quad(new(-w, 0.02f, -d), new(w, 0.02f, -d), new(w, 0.02f, d), new(-w, 0.02f, d), Palette.DarkWood);
        mesh.At = Frame.World;

        float Height(float side, float t) => rise * MathF.Pow(t, 1.4f) + lift * MathF.Pow(side, 6) * (1 - t) * (1 - t) + 0.12f;

        Vector3[] RaisedCorner(Vector3 foot, Vector3 top) =>
            [
                foot,
                foot with
                {
                    Y = lift,
                },
                foot with
                {
                    X = foot.X * (1 - Corner),
                },
                foot with
                {
                    Z = foot.Z * (1 - Corner),
                },
                Vector3.Lerp(foot, top, Corner),
            ];

        void Slope(Frame face, float eave, float top, float reach, float end)
        {
            mesh.At = face;
            var rows = new Vector3[Up][];
            for (var j = 0; j < Up; j++)
            {
                var t = j / (Up - 1f);
                rows[j] = new Vector3[Across];
                for (var i = 0; i < Across; i++)
                {
                    var s = 1 - 2f * i / (Across - 1);
                    rows[j][i] = new Vector3(s * (eave + (top - eave) * t), Height(Math.Abs(s), t), reach + (end - reach) * t);
                }
            }
            mesh.Skin(rows, tiles, cell: new Vector2(2 * eave / (Across - 1), MathF.Sqrt(reach * reach + rise * rise) / (Up - 1)));
            if (bulbs is { } light)
                mesh.Tube([.. rows[0].Select(p => p + new Vector3(0, -0.1f, 0.12f))], 0.09f, 5, light);
            // The edge of the eave.
            for (var i = 0; i + 1 < Across; i++)
                mesh.Quad(rows[0][i] with { Y = 0 }, rows[0][i], rows[0][i + 1], rows[0][i + 1] with { Y = 0 }, ridge);
        }
    }

    /// The height of a tiled strip after a share of its way to the wall, as a share of its whole rise.
    public static float Hollow(float share) => MathF.Pow(share.Clamped01, 1.3f);

    /// Builds a tiled strip along a wall.
    public static void Skirt(Site site, Frame wall, float length, float height, float reach, Paint tiles, Paint ridge)
    {
        var mesh = site.Mesh;
        var rise = reach * 0.62f;
        site.PentRoofs.Add(new(wall.Move(0, height, 0), length, reach, rise));
        site.Detail.At = wall;
        for (var x = 0.3f; x < length; x += 0.62f)
            site.Detail.Beam(new(x, height + 0.16f, 0), new(x, height - 0.14f, reach - 0.08f), 0.12f, 0.13f, Palette.Wood, 0.02f);
        mesh.At = wall;
        var rows = new Vector3[3][];
        for (var j = 0; j < 3; j++)
        {
            var t = j / 2f;
            rows[j] = new Vector3[Across];
            for (var i = 0; i < Across; i++)
            {
                var s = 1 - 2f * i / (Across - 1);
                rows[j][i] = new Vector3(
                    length / 2 + s * (length / 2 + 0.3f),
                    height + Hollow(t) * rise + 0.35f * MathF.Pow(Math.Abs(s), 10) * (1 - t),
                    reach * (1 - t)
                );
            }
        }
        site.Solids.Add(Solid.Land(Matter.Eaves, [.. rows.Select(row => row.Select(wall.Point).ToArray())]));
        mesh.Skin(rows, tiles, cell: new Vector2((length + 0.6f) / (Across - 1), reach * 0.6f));
        for (var i = 0; i + 1 < Across; i++)
        {
            Vector3 a = rows[0][i];
            Vector3 b = rows[0][i + 1];
            Vector3 drop = new(0, -0.14f, 0);
            mesh.Quad(a + drop, a, b, b + drop, ridge);
            mesh.Quad(b + drop, b with { Z = 0, Y = height - 0.1f }, a with { Z = 0, Y = height - 0.1f }, a + drop, Palette.DarkWood);
        }
        // A second surface below the tiles. A camera inside the house looks out from under them, and without it figures on the tiles would
        // seem to stand in the air.
        mesh.Quad(
            new(length, height - 0.04f, reach - 0.06f),
            new(length, height + 0.25f, 0),
            new(0, height + 0.25f, 0),
            new(0, height - 0.04f, reach - 0.06f),
            tiles
        );
        mesh.Box(new(-0.2f, height + reach * 0.6f - 0.05f, -0.1f), new(length + 0.2f, height + reach * 0.6f + 0.2f, 0.16f), ridge);
        mesh.At = Frame.World;
    }
}
