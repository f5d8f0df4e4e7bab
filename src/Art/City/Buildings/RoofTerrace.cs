namespace Art.City;

/// A roof that is used by the residents: strings of lights, boards, chairs, plants in boxes, a water tank.
public static class RoofTerrace
{
    /// Builds a terrace. The frame is in the middle of the roof; x and z are half the available size.
    public static void Build(Site site, Frame frame, float x, float z)
    {
        var mesh = site.Mesh;
        mesh.At = frame;
        // Boards in the middle, towards the view.
        float west = -x + 1.2f;
        float east = x * 0.25f;
        float back = -z * 0.3f;
        float front = z - 1.3f;
        mesh.Box(new(west, 0, back), new(east, 0.15f, front), Palette.Wood, 0.02f);
        mesh.Floor(
            [
                new(west + 0.05f, back + 0.05f),
                new(west + 0.05f, front - 0.05f),
                new(east - 0.05f, front - 0.05f),
                new(east - 0.05f, back + 0.05f),
            ],
            0.155f,
            Paint.Hex("B98358", Kind.Planks)
        );

        Vector3[] poles = [new(west, 0, back), new(east, 0, back), new(east, 0, front), new(west, 0, front)];
        foreach (var pole in poles)
            mesh.Block(pole.X, 0, pole.Z, 0.11f, 4.1f, 0.11f, Palette.DarkWood, 0.02f);
        for (var i = 0; i < 4; i++)
        {
            String(site, frame, poles[i], poles[(i + 1) % 4]);
            if (i < 2)
                String(site, frame, poles[i], poles[i + 2]);
        }
        mesh.At = frame;
        var middle = (west + east) / 2;
        site.Place(StreetThings.Cafe, west + 2, 0.15f, back + 2.2f, 0.7f);
        site.Place(StreetThings.Planter, middle, 0.15f, front - 0.6f);
        site.Place(StreetThings.Planter, west + 0.7f, 0.15f, (back + front) / 2, MathF.PI / 2);
        site.Place(StreetThings.Planter, east - 0.7f, 0.15f, back + 1.4f, MathF.PI / 2);
        site.Place(Trees.Bush, west + 0.9f, 0.15f, front - 0.9f, 1, 1.1f);
        site.Place(Trees.Bush, east - 0.8f, 0.15f, front - 0.8f, 2, 0.9f);
        Lounger(mesh, frame.Move(middle - 0.2f, 0.15f, back + 2.4f).Turn(0.2f), "E8604C");
        Lounger(mesh, frame.Move(middle + 1.2f, 0.15f, back + 2.5f).Turn(0.1f), "F2B544");
        mesh.At = frame;
        People.Add(site, People.Idler, x - 0.95f, 0, -z * 0.42f, MathF.PI / 2 + 0.1f, 1, Traffic.Tint("2B8C94"), Pastime.Stand);
        People.Add(site, People.Stroller, x - 0.95f, 0, -z * 0.42f - 0.75f, MathF.PI / 2 - 0.25f, 1, Traffic.Tint("E8604C"), Pastime.Stand);
        site.Place(RoofThings.WaterTank, x - 2.9f, 0, back + 1);
        site.Place(RoofThings.Aerial, x - 1, 0, z - 2);
        site.Place(RoofThings.Vent, east + 1.4f, 0, back + 4);
        Greenhouse(site, frame.Move(x - 2.3f, 0, -z + 2.6f).Turn(MathF.PI / 2));
        mesh.At = frame;
        site.Lamp(middle, 2, (back + front) / 2, new Vector3(1, 0.6f, 0.28f) * 2.2f, 10);
        mesh.At = Frame.World;
    }

    /// A greenhouse, lit from inside, with leaves against the panes.
    static void Greenhouse(Site site, Frame frame)
    {
        var mesh = site.Mesh;
        var luck = site.Luck;
        mesh.At = frame;
        const float wide = 3.6f;
        const float deep = 2.4f;
        const float wall = 1.75f;
        const float ridge = 2.6f;
        Paint pane = Paint.Light("FFB968", 1.7f);
        Paint bar = Paint.Hex("F4EFE2");
        Paint low = Paint.Hex("2E6A48", Kind.Leaf);
        Paint high = Paint.Hex("86B255", Kind.Leaf);
        site.Block(Matter.House, 0, 0, 0, wide, wall + 0.4f, deep);
        mesh.Block(0, 0, 0, wide, 0.55f, deep, Paint.Hex("A9563F"), 0.04f);
        mesh.Block(0, 0.5f, 0, wide - 0.1f, wall - 0.5f, deep - 0.1f, pane, 0);
        float x = wide / 2;
        float z = deep / 2;
        mesh.Quad(new(-x, wall, -z), new(-x, ridge, 0), new(x, ridge, 0), new(x, wall, -z), pane);
        mesh.Quad(new(x, wall, z), new(x, ridge, 0), new(-x, ridge, 0), new(-x, wall, z), pane);
        foreach (var side in new[] { -1, 1 })
        {
            if (side > 0)
                mesh.Triangle(new(x, wall, -z), new(x, ridge, 0), new(x, wall, z), pane);
            else
                mesh.Triangle(new(-x, wall, z), new(-x, ridge, 0), new(-x, wall, -z), pane);
            mesh.Beam(new(-x, wall, side * z), new(x, wall, side * z), 0.09f, 0.09f, bar);
            for (var i = 0; i <= 5; i++)
            {
                var at = -x + wide * i / 5;
                mesh.Beam(new(at, 0.5f, side * z), new(at, wall, side * z), 0.07f, 0.07f, bar, 0);
                mesh.Beam(new(at, wall, side * z), new(at, ridge, 0), 0.07f, 0.07f, bar, 0);
            }
            for (var i = 0; i < 3; i++)
            {
                var size = luck.Between(0.25f, 0.4f);
                Blob.Add(mesh, [new(new(side * (x - 0.16f), 0.55f + size * 0.8f, luck.Between(-0.8f, 0.8f)), size)], 2, low, high);
            }
            for (var i = 0; i <= 3; i++)
                mesh.Beam(new(side * x, 0.5f, -z + deep * i / 3), new(side * x, wall + 0.2f, -z + deep * i / 3), 0.07f, 0.07f, bar, 0);
            for (var plant = 0; plant < 9; plant++)
            {
                var at = -x + 0.25f + (wide - 0.5f) * plant / 8;
                var leaves = new Blob.Ball[luck.Below(4) + 2];
                for (var i = 0; i < leaves.Length; i++)
                    leaves[i] = new(new Vector3(at + 0.07f * MathF.Sin(i * 2.4f), 0.58f + i * 0.19f, side * (z - 0.1f)), 0.2f - i * 0.022f);
                Blob.Add(mesh, leaves, 2, low, high, crease: 0.08f);
            }
            for (var i = 0; i < 3; i++)
            {
                var size = luck.Between(0.25f, 0.4f);
                Blob.Add(mesh, [new(new(side * (x - 0.16f), 0.55f + size * 0.8f, luck.Between(-0.8f, 0.8f)), size)], 2, low, high);
            }
            for (var i = 0; i <= 3; i++)
                mesh.Beam(new(side * x, 0.5f, -z + deep * i / 3), new(side * x, wall + 0.2f, -z + deep * i / 3), 0.07f, 0.07f, bar, 0);
            for (var i = 0; i < 26; i++) // leaves, taller in places
            {
                var at = luck.Between(-x + 0.25f, x - 0.25f);
                var tall = 0.75f + 0.55f * MathF.Abs(MathF.Sin(at * 2.3f + side));
                var size = luck.Between(0.1f, 0.2f);
                Blob.Add(mesh, [new(new(at, luck.Between(0.6f, tall), side * (z - 0.08f)), size)], 1, low.Mix(high, luck.Next()), high);
            }
        }
        mesh.Beam(new(-x - 0.05f, ridge, 0), new(x + 0.05f, ridge, 0), 0.12f, 0.12f, bar);
        site.Lamp(0, 1.4f, 0, new Vector3(1, 0.66f, 0.32f) * 2.4f, 8);
    }

    static void String(Site site, Frame frame, Vector3 from, Vector3 to)
    {
        const int bulbs = 9;
        var mesh = site.Mesh;
        mesh.At = frame;
        var path = new Vector3[bulbs * 2 + 1];
        for (var i = 0; i < path.Length; i++)
        {
            var t = i / (path.Length - 1f);
            path[i] = Vector3.Lerp(from, to, t) + new Vector3(0, 4.05f - 2.2f * t * (1 - t), 0);
        }
        mesh.Tube(path, 0.012f, 4, Palette.Iron);
        for (var i = 1; i < path.Length; i += 2)
            mesh.Lathe(
                path[i] - new Vector3(0, 0.17f, 0),
                [new(0, 0), new(0.04f, 0.02f), new(0.058f, 0.06f), new(0.045f, 0.11f), new(0.02f, 0.16f)],
                9,
                Paint.Light("FFCF7A", 12),
                smooth: true
            );
    }

    static void Lounger(MeshBuilder mesh, Frame frame, string cloth)
    {
        mesh.At = frame;
        mesh.Beam(new(-0.3f, 0.32f, -0.6f), new(-0.3f, 0.38f, 0.5f), 0.05f, 0.05f, Palette.Wood, 0);
        mesh.Beam(new(0.3f, 0.32f, -0.6f), new(0.3f, 0.38f, 0.5f), 0.05f, 0.05f, Palette.Wood, 0);
        mesh.Beam(new(0, 0.34f, -0.55f), new(0, 0.4f, 0.5f), 0.58f, 0.04f, Paint.Hex(cloth));
        mesh.Beam(new(0, 0.36f, -0.5f), new(0, 1.02f, -1.05f), 0.58f, 0.04f, Paint.Hex(cloth));
        foreach (var x in new[] { -0.3f, 0.3f })
        foreach (var z in new[] { -0.45f, 0.42f })
            mesh.Block(x, 0, z, 0.05f, 0.36f, 0.05f, Palette.Wood, 0);
        mesh.At = Frame.World;
    }
}
