namespace Art.City;

/// Sand island: a freighter on its side in the dunes.
public static class StrandedShip
{
    static readonly Paint Upper = Paint.Hex("62B0B0").Laid(Pattern.Plates);
    static readonly Paint Lower = Paint.Hex("C8643E").Laid(Pattern.Plates);
    static readonly Paint White = Paint.Hex("EFE6D3");
    static readonly Paint Coral = Paint.Hex("D9573F");
    static readonly Paint Glass = Paint.Hex("2B3D45", Kind.CarGlass);
    static readonly Paint Bronze = Paint.Hex("C98A3A", Kind.Metal);

    public static void Build(Site site, Vector3 sand)
    {
        var mesh = site.Mesh;
        var frame = mesh.At = Frame.At(sand + new Vector3(0, 2.4f, 0), 0.75f).Tilt(0.17f).Pitch(-0.12f);
        Hull(site);

        // Bridge and funnel stand aft.
        site.Block(Matter.House, 0, 10, -33, 13, 4.4f, 17, White, 0.4f);
        site.Block(Matter.House, 0, 14.4f, -33, 11.5f, 3.4f, 13, White, 0.4f);
        site.Block(Matter.House, 0, 17.8f, -31, 13.5f, 3.2f, 7, White, 0.4f);
        mesh.Block(0, 18.9f, -31, 13.7f, 1.3f, 6.4f, Glass, 0.1f);
        mesh.Block(0, 21, -31, 14.6f, 0.35f, 8.4f, Coral, 0.1f);
        for (var level = 0; level < 2; level++)
        for (var i = 0; i < 5; i++)
            foreach (var side in new[] { -1, 1 })
                mesh.Block(
                    side * (level == 0 ? 6.5f : 5.75f),
                    11.6f + level * 4,
                    -39 + i * 3,
                    0.15f,
                    1.2f,
                    1.4f,
                    i % 3 == 1 ? Paint.Light("FFC877", 7) : Glass,
                    0.03f
                );
        mesh.At = frame.Move(0, 17.5f, -38.5f).Pitch(-0.12f);
        mesh.Cylinder(default, 2.5f, 8.5f, 20, Coral, 0.2f);
        site.Block(Matter.House, 0, 0, 0, 4.4f, 8.5f, 4.4f);
        mesh.Cylinder(new(0, 5, 0), 2.56f, 1.8f, 20, White, 0);
        mesh.Cylinder(new(0, 8.3f, 0), 2.1f, 0.35f, 20, Palette.Iron, 0);
        mesh.At = frame;

        foreach (var z in new[] { -12f, 12 })
        {
            site.Block(Matter.House, 0, 8, z, 1, 15, 1);
            mesh.Cylinder(new(0, 8, z), 0.7f, 15, 10, Palette.Amber, 0.1f, 0.4f);
            foreach (var side in new[] { -1, 1 })
            {
                mesh.Beam(new(0, 10.5f, z), new(side * 6, 19, z + 9), 0.4f, 0.4f, Palette.Amber, 0.05f);
                mesh.Tube([new(0, 22.5f, z), new(side * 6, 19, z + 9)], 0.06f, 4, Palette.Iron);
                mesh.Tube([new(side * 6, 19, z + 9), new(side * 6, 12, z + 9)], 0.05f, 4, Palette.Iron);
            }
        }
        for (var i = 0; i < 4; i++)
        {
            site.Block(Matter.House, 0, 8.3f, -17 + i * 10.5f, 9, 1.5f, 7.4f, Lower.Shade(0.9f), 0.2f);
            mesh.Block(0, 9.8f, -17 + i * 10.5f, 9.5f, 0.3f, 7.9f, Palette.Slate, 0.1f);
        }
        // The rudder and the propeller, in the air.
        mesh.Box(new(-0.25f, -6.5f, -49.4f), new(0.25f, 2.4f, -46.6f), Lower.Shade(0.8f), 0.1f);
        mesh.At = new Frame(frame.Point(0, -4.1f, -44.6f), frame.X, -frame.Z, frame.Y);
        mesh.Lathe(default, [new(0.8f, -3.5f), new(0.9f, -0.4f), new(0.8f, 0.4f), new(0, 1.1f)], 14, Bronze, smooth: true);
        for (var i = 0; i < 4; i++)
        {
            mesh.At = new Frame(frame.Point(0, -4.1f, -44.6f), frame.X, -frame.Z, frame.Y).Turn(i * MathF.PI / 2 + 0.5f);
            Blade(mesh);
        }
        mesh.At = frame;
        // Boats under davits.
        foreach (var side in new[] { -1, 1 })
        foreach (var z in new[] { -37f, -30 })
        {
            Blob.Ball[] boat =
            [
                new(new(side * 6.6f, 16.1f, z - 1.4f), 0.85f),
                new(new(side * 6.6f, 16.0f, z), 1.05f),
                new(new(side * 6.6f, 16.1f, z + 1.4f), 0.85f),
            ];
            Blob.Add(mesh, boat, 2, Coral, White, crease: 0.4f);
            site.Balls(Matter.House, boat);
            mesh.Beam(new(side * 5.8f, 14.4f, z - 2), new(side * 6.7f, 17.8f, z - 2), 0.16f, 0.16f, White, 0);
            mesh.Beam(new(side * 5.8f, 14.4f, z + 2), new(side * 6.7f, 17.8f, z + 2), 0.16f, 0.16f, White, 0);
        }
        // Rail along the deck.
        mesh.KeepWhole();
        foreach (var side in new[] { -1, 1 })
        {
            site.Rail(new(side * 7.2f, 8.3f, -24), new(side * 7.2f, 8.3f, 32), 1.15f);
            for (var z = -24f; z < 32; z += 2.4f)
            {
                mesh.Block(side * 7.2f, 8.3f, z, 0.1f, 1.2f, 0.1f, White, 0);
                mesh.Block(side * 7.2f, 9.4f, z + 1.2f, 0.1f, 0.1f, 2.4f, White, 0);
            }
        }
        mesh.KeepsThin = false;
        foreach (var (from, east, north) in new[] { (49f, 16f, 9f), (49, -7, 19), (49, 20, -8), (-50, -14, 8) })
            Pennants(site, frame.Point(0, from > 0 ? 13.6f : 11, from), new(east, north));
        mesh.At = frame;
        site.Lamp(0, 4, 20, new Vector3(1, 0.6f, 0.3f) * 2, 20);
        mesh.At = Frame.World;
        site.Footprints.Add((Outline.Box(frame, 15, 90), sand.Y + 9));
    }

    /// A line of little flags from the ship to a pole in the sand.
    static void Pennants(Site site, Vector3 from, Vector2 away)
    {
        const int flags = 18;
        const float pole = 4.6f;
        Paint[] colors = [Coral, White, Palette.Teal, Palette.Amber];
        var mesh = site.Detail.With(Frame.World);
        var foot = SandIsland.On(new Vector2(from.X, from.Z) + away);
        mesh.KeepWhole();
        mesh.Block(foot.X, foot.Y - 0.3f, foot.Z, 0.12f, pole + 0.4f, 0.12f, Palette.DarkWood, 0);
        var line = new Vector3[flags + 1];
        for (var i = 0; i <= flags; i++)
        {
            var t = i / (float)flags;
            line[i] = Vector3.Lerp(from, foot + new Vector3(0, pole, 0), t) - new Vector3(0, 6 * t * (1 - t), 0);
        }
        mesh.Tube(line, 0.015f, 3, White);
        mesh.KeepsThin = false;
        for (var i = 0; i < flags; i++)
        {
            var end = Vector3.Lerp(line[i], line[i + 1], 0.7f);
            var tip = (line[i] + end) / 2 + new Vector3(0.3f, -0.85f, -0.1f);
            mesh.Triangle(line[i], end, tip, colors[i % colors.Length]);
            mesh.Triangle(end, line[i], tip, colors[i % colors.Length]);
        }
    }

    static void Blade(MeshBuilder mesh)
    {
        var rows = new Vector3[6][];
        for (var j = 0; j < 6; j++)
        {
            var t = j / 5f;
            var half = 1.15f * MathF.Sin(0.5f + t * 2.4f);
            rows[j] =
            [
                new(-half, 0.45f * (1 - t), 0.7f + t * 2.6f),
                new(0, 0.12f, 0.7f + t * 2.6f),
                new(half, -0.45f * (1 - t), 0.7f + t * 2.6f),
            ];
        }
        mesh.Skin(rows, Bronze);
        foreach (var row in rows)
            Array.Reverse(row);
        mesh.Skin(rows, Bronze);
    }

    static void Hull(Site site)
    {
        var mesh = site.Mesh;
        // The hull from stern to bow: z, half width at the deck, deck height, keel width, keel height.
        (float Z, float Deck, float Top, float Keel, float Foot)[] stations =
        [
            (-50.5f, 0.01f, 11.2f, 0.01f, 3.2f),
            (-49.6f, 2.6f, 11.1f, 0.1f, 2.2f),
            (-47.6f, 4.7f, 10.8f, 0.25f, 0.6f),
            (-44, 6.5f, 10.3f, 0.5f, -1.8f),
            (-39, 7.3f, 9.9f, 1.6f, -6.4f),
            (-34, 7.6f, 9.6f, 4.2f, -7),
            (-20, 7.8f, 8.4f, 6.6f, -7),
            (0, 7.8f, 8.2f, 6.8f, -7),
            (18, 7.7f, 8.4f, 6.4f, -7),
            (30, 6.6f, 9.4f, 4.2f, -7),
            (39, 4.2f, 11, 1.7f, -7),
            (46, 1.5f, 12.8f, 0.3f, -6),
            (49, 0.1f, 13.8f, 0.05f, -3),
        ];
        const float line = 1.4f;
        for (var part = 0; part < 3; part++)
        {
            var paint =
                part == 0 ? Lower
                : part == 1 ? White
                : Upper;
            foreach (var side in new[] { 1, -1 })
            {
                var rows = new Vector3[stations.Length][];
                for (var j = 0; j < stations.Length; j++)
                {
                    var s = stations[j];
                    Vector3 At(float y)
                    {
                        y = Math.Max(y, s.Foot);
                        var t = (y - s.Foot) / (s.Top - s.Foot);
                        return new Vector3(side * (s.Keel + (s.Deck - s.Keel) * MathF.Pow(t, 0.62f)), y, s.Z);
                    }
                    rows[j] = part switch
                    {
                        0 => [At(line), At(-1), At(-3.5f), At(-7), new(0, s.Foot, s.Z)],
                        1 => [At(line + 0.6f), At(line)],
                        _ => [At(s.Top), At((s.Top + line) / 2), At(line + 0.6f)],
                    };
                    if (side < 0)
                        Array.Reverse(rows[j]);
                }
                mesh.Skin(rows, paint);
            }
        }
        for (var j = 0; j + 1 < stations.Length; j++)
        {
            var a = stations[j];
            var b = stations[j + 1];
            site.Solids.Add(
                Solid.Hull(
                    Matter.House,
                    mesh.At,
                    [
                        new(-a.Deck, a.Top - 0.5f, a.Z),
                        new(a.Deck, a.Top - 0.5f, a.Z),
                        new(-b.Deck, b.Top - 0.5f, b.Z),
                        new(b.Deck, b.Top - 0.5f, b.Z),
                        new(-a.Keel, a.Foot, a.Z),
                        new(a.Keel, a.Foot, a.Z),
                        new(-b.Keel, b.Foot, b.Z),
                        new(b.Keel, b.Foot, b.Z),
                    ]
                )
            );
            mesh.Quad(
                new(-a.Deck, a.Top - 0.5f, a.Z),
                new(-b.Deck, b.Top - 0.5f, b.Z),
                new(b.Deck, b.Top - 0.5f, b.Z),
                new(a.Deck, a.Top - 0.5f, a.Z),
                Palette.Wood
            );
        }
        mesh.Tube([new(0, 2.6f, -50.1f), new(0, 6, -50.4f), new(0, 11.3f, -50.5f)], 0.22f, 6, Upper);
        mesh.Tube([new(0, -3, 48.9f), new(0, 4, 49), new(0, 13.9f, 49)], 0.2f, 6, Upper);
        // An older name that shows through the paint.
        var hull = mesh.At;
        foreach (var side in new[] { -1, 1 })
            Script.Write(
                mesh,
                new Frame(hull.Point(side * 7.85f, 6.3f, -26), hull.Z * -side, hull.Y, hull.X * side),
                "DINGHY",
                2.1f,
                White,
                0.1f
            );
        mesh.At = hull;
        // Portholes.
        foreach (var side in new[] { -1, 1 })
            for (var z = -30; z < 24; z += 6)
                mesh.Block(side * 7.62f, 5.4f, z, 0.35f, 0.9f, 0.9f, Glass, 0.3f);
    }
}
