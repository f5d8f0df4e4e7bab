namespace Art.City;

/// The landmark of the business district: a white needle over the grand avenue, with a tilted ring around its tip.
public static class RingTower
{
    // Sizes in metres.
    const float Ring = 24;
    const float RingHeight = 150;
    const float Spread = 24;
    const float DeckRadius = 15;
    public const float DeckHeight = 118;
    static readonly Paint White = Paint.Hex("F6F3EA").Laid(Pattern.Slabs);
    static readonly Paint Glass = Paint.Hex("3F6D84", Kind.CarGlass);
    static readonly Paint Shine = Paint.Light("7FEFFF", 9);

    /// Radius and height, in metres.
    static readonly Vector2[] Shaft =
    [
        new(6.6f, 56),
        new(6, 72),
        new(5, 100),
        new(4.4f, 128),
        new(4.1f, 146),
        new(3.6f, 160),
        new(2.2f, 174),
        new(0.9f, 188),
        new(0.3f, 203),
        new(0, 204),
    ];

    public static Frame Place => Plan.At(Plan.Avenues[6], (Plan.Streets[5] + Plan.Streets[6]) / 2);

    public static void Build(Site site)
    {
        site.Begin(new(Place.Origin.X, Place.Origin.Z));
        var mesh = site.Mesh;
        var frame = mesh.At = Place;
        foreach (var x in new[] { -1, 1 })
        foreach (var z in new[] { -1, 1 })
        {
            var leg = new Vector3[15];
            for (var i = 0; i < leg.Length; i++)
            {
                var t = i / (leg.Length - 1f);
                var reach = Spread * MathF.Pow(1 - t, 1.55f) + 1.6f;
                leg[i] = new Vector3(x * reach, 68 * t, z * reach);
            }
            mesh.Tube(leg, 3.1f, 16, White, 3.9f);
            for (var i = 0; i + 2 < leg.Length; i += 2)
                site.Beam(Matter.House, leg[i], leg[i + 2], 5.6f);
            mesh.Lathe(leg[0], [new(5.2f, 0), new(5.2f, 0.9f), new(4.2f, 1.3f), new(3, 1.4f)], 20, Palette.Kerb);
            mesh.Lathe(leg[0], [new(4.4f, 0.95f), new(4.5f, 1.12f), new(4.3f, 1.25f)], 20, Shine);
            var foot = frame.Point(leg[0]);
            site.Solids.Add(Solid.Prism(Matter.House, Outline.Circle(new(foot.X, foot.Z), 5.2f, 20), foot.Y, foot.Y + 1.1f));
            site.Lamp(foot + Vector3.UnitY * 3, new Vector3(0.35f, 0.85f, 1) * 2.2f, 17);
        }

        // A round hall hangs between the legs, above the traffic.
        mesh.Lathe(default, [new(0, 26.5f), new(11, 26.5f), new(15.5f, 28.5f)], 40, White, smooth: true);
        mesh.Lathe(default, [new(15.2f, 28.5f), new(15.8f, 32.6f)], 40, Glass);
        mesh.Lathe(default, [new(15.5f, 28.3f), new(16, 28.5f), new(15.5f, 28.8f)], 40, Shine);
        mesh.Lathe(default, [new(16.2f, 32.4f), new(16.4f, 33.2f), new(13, 34.6f), new(0, 35.4f)], 40, White);

        mesh.Lathe(default, Shaft, 28, White, smooth: true);
        var middle = new Vector2(frame.Origin.X, frame.Origin.Z);
        void Round(float radius, float from, float to) =>
            site.Solids.Add(Solid.Prism(Matter.House, Outline.Circle(middle, radius, 12), from, to));
        site.Solids.Add(Solid.Round(Matter.House, frame, new(11, 26.5f), new(16, 28.5f), new(16.4f, 33.2f), new(13, 34.6f), new(0, 35.4f)));
        Round(6, 56, 90);
        Round(4.8f, 90, 146);
        Round(3.4f, 146, 172);
        Round(1, 172, 200);
        Deck(site, frame.Move(0, DeckHeight, 0));
        // Windows and lights have only outer faces, so that a camera inside the shaft can see past them.
        for (var i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 + MathF.PI / 4);
            for (var k = 0; k < 22; k++)
            {
                float y = 72 + k * 3.2f;
                float r = Wall(y);
                mesh.At = new Frame(
                    frame.Point(sin * r, y, cos * r),
                    frame.X * cos - frame.Z * sin,
                    frame.Y,
                    frame.Z * cos + frame.X * sin
                );
                mesh.Block(0, 0, 0, 1.5f, 2.3f, 0.1f, k % 5 == 3 ? Shine : Glass, 0, Hidden.Behind | Hidden.Above | Hidden.Ends);
            }
        }
        mesh.At = frame;
        for (var i = 0; i < 4; i++) // lines of light between the windows
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2);
            var half = new Vector3(cos, 0, -sin) * 0.15f;
            Vector3 At(float y) => new Vector3(sin, 0, cos) * (Wall(y) + 0.08f) + Vector3.UnitY * y;
            foreach (var (low, high) in new[] { (72, 100), (100, 128), (128, 140) })
                mesh.Quad(At(low) - half, At(low) + half, At(high) + half, At(high) - half, Shine);
        }
        mesh.At = frame.Move(0, RingHeight, 0).Tilt(0.12f).Lean(-0.98f);
        Halo(mesh);
        for (var i = 0; i < 24; i++)
        {
            Vector3 At(float step)
            {
                var (sin, cos) = MathF.SinCos(step * MathF.Tau / 24);
                return new Vector3(sin * Ring, 0, cos * Ring);
            }
            site.Beam(Matter.House, At(i), At(i + 1), 5);
        }
        for (var i = 0; i < 14; i++) // cables, too thin to be seen from afar: the ring seems to float
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 14 + 0.2f);
            mesh.Beam(new(sin * 2, 0, cos * 2), new(sin * (Ring - 2), 0, cos * (Ring - 2)), 0.16f, 0.16f, White, 0);
        }
        mesh.At = frame;
        mesh.Lathe(new(0, 203, 0), [new(0, 0), new(0.5f, 0.5f), new(0, 1.2f)], 8, Paint.Light("FF5A4A", 12));
        mesh.At = Frame.World;
        site.Footprints.Add((Outline.Circle(new(frame.Origin.X, frame.Origin.Z), 7, 12), 150));
    }

    /// The radius of the shaft at a height.
    static float Wall(float y)
    {
        var above = Array.FindIndex(Shaft, ring => ring.Y > y);
        var (low, high) = (Shaft[above - 1], Shaft[above]);
        return float.Lerp(low.X, high.X, (y - low.Y) / (high.Y - low.Y));
    }

    /// A round terrace below the ring, the highest place on which a group of figures can stand.
    static void Deck(Site site, Frame frame)
    {
        var mesh = site.Mesh;
        mesh.At = frame;
        mesh.Lathe(default, [new(4.4f, -5), new(9, -2.2f), new(DeckRadius, -0.9f)], 40, White, smooth: true);
        mesh.Lathe(default, [new(DeckRadius, -0.9f), new(DeckRadius + 0.3f, -0.55f), new(DeckRadius, -0.2f)], 40, Shine);
        mesh.Lathe(
            default,
            [new(DeckRadius, -0.2f), new(DeckRadius + 0.1f, 0.35f), new(DeckRadius - 0.4f, 0.4f), new(DeckRadius - 0.5f, 0)],
            40,
            White
        );
        mesh.Floor(Outline.Circle(default, DeckRadius - 0.45f, 40), 0, Paint.Hex("D9D4C6", Kind.Pavement));
        mesh.Ring(
            Outline.Circle(new(frame.Origin.X, frame.Origin.Z), 9.2f, 40),
            Outline.Circle(new(frame.Origin.X, frame.Origin.Z), 8.6f, 40),
            frame.Origin.Y,
            frame.Origin.Y + 0.02f,
            Paint.Hex("5E8FA0"),
            inside: false
        );
        mesh.At = frame;
        site.Solids.Add(
            Solid.Prism(
                Matter.House,
                Outline.Circle(new(frame.Origin.X, frame.Origin.Z), DeckRadius, 16),
                frame.Origin.Y - 1,
                frame.Origin.Y
            )
        );
        site.Lamp(0, 2, 8, new Vector3(0.35f, 0.85f, 1), 16);
    }

    static void Halo(MeshBuilder mesh)
    {
        // The ring's cross-section: a band, higher than deep, with glass outside and light inside.
        Band([new(2.3f, -1.4f), new(2.7f, -2.5f), new(0, -3.5f), new(-2.5f, -2.4f), new(-2.3f, -1.4f)], White);
        Band([new(-2.3f, 1.4f), new(-2.5f, 2.4f), new(0, 3.5f), new(2.7f, 2.5f), new(2.3f, 1.4f)], White);
        Band([new(2.25f, 1.5f), new(2.25f, -1.5f)], Glass);
        Band([new(-2.1f, -1.5f), new(-2.1f, 1.5f)], Shine);
        void Band(ReadOnlySpan<Vector2> section, Paint paint)
        {
            const int steps = 72;
            var rows = new Vector3[steps + 1][];
            for (var j = 0; j <= steps; j++)
            {
                var (sin, cos) = MathF.SinCos(-MathF.Tau * j / steps);
                rows[j] = new Vector3[section.Length];
                for (var i = 0; i < section.Length; i++)
                    rows[j][i] = new Vector3(sin * (Ring + section[i].X), section[i].Y, cos * (Ring + section[i].X));
            }
            mesh.Skin(rows, paint);
        }
    }
}
