namespace Art.City;

/// A lane through a Chinatown block: stalls below, lanterns above, the market hall at its end.
public static class LanternLane
{
    public const float Width = 9.5f; // metres

    public static void Build(Site site, Block block)
    {
        var luck = site.Luck;
        var inside = Outline.Grow(block.Corners, -StreetBuilder.Sidewalk);
        var length = Vector2.Distance(inside[0], inside[3]);
        var half = 0.5f - Width / length / 2;
        Vector2 South(float t) => Vector2.Lerp(inside[0], inside[3], t);
        Vector2 North(float t) => Vector2.Lerp(inside[1], inside[2], t);
        // The row that faces the lane comes first: its side 3 is the lane.
        Vector2[] west = [South(half), South(0), North(0), North(half)];
        Vector2[] east = [North(1 - half), North(1), South(1), South(1 - half)];
        foreach (var part in new[] { west, east })
        foreach (var lot in Lot.Rows(part, 8.5f, 12.5f, 3, luck))
            ChinaHouse.Build(site, lot, luck.Between(13, 22));

        var mesh = site.Mesh;
        Vector2 from = (block.Corners[0] + block.Corners[3]) / 2;
        Vector2 to = (block.Corners[1] + block.Corners[2]) / 2;
        var frame = mesh.At = Frame.Facing(
            new Vector3(from.X, StreetBuilder.KerbHeight, from.Y),
            new Vector3(to.X - from.X, 0, to.Y - from.Y)
        );
        var way = Vector2.Distance(from, to);
        mesh.Floor(
            [new(-Width / 2, 0.5f), new(-Width / 2, way - 0.5f), new(Width / 2, way - 0.5f), new(Width / 2, 0.5f)],
            0.02f,
            Paint.Hex("7E7671", Kind.Cobble)
        );
        for (var z = 7f; z < way - 4; z += 5.2f)
            Garland(site, frame.Move(0, 0, z), Width, luck.Between(6.0f, 7.4f));
        for (var z = 9f; z < way - 6; z += 7.5f)
        {
            var side = luck.Chance(0.5f) ? 1 : -1;
            mesh.At = frame;
            site.Place(
                Festive.Stall,
                side * 3.4f,
                0,
                z,
                -side * MathF.PI / 2,
                0.95f,
                luck.Pick(Traffic.Tint("C5382B"), Traffic.Tint("2E8B6E"), Traffic.Tint("E0A03A"))
            );
            site.Lamp(side * 2, 2.2f, z, new Vector3(1, 0.55f, 0.25f) * 1.3f, 8);
            if (z > 12)
                People.Put(site, side * 1.7f, 0, z + luck.Between(-0.8f, 0.8f), side * MathF.PI / 2);
        }
        for (var i = 0; i < 16; i++)
        {
            mesh.At = frame.Turn(-MathF.PI / 2); // its x runs along the lane
            People.Walk(site, luck.Between(21, way), 0, luck.Between(-1.2f, 1.2f), 12, way - 4);
        }
        mesh.At = Frame.World;
    }

    /// A string of lanterns from wall to wall. It hangs above the camera, at least five metres high.
    public static void Garland(Site site, Frame frame, float width, float height)
    {
        const int lanterns = 7;
        var mesh = site.Mesh;
        mesh.At = frame;
        var sag = Math.Min(width * 0.09f, 1);
        float Drop(float t) => height - sag * 4 * t * (1 - t);
        var line = new Vector3[lanterns * 2 + 1];
        for (var i = 0; i < line.Length; i++)
        {
            var t = i / (line.Length - 1f);
            line[i] = new Vector3((t - 0.5f) * width, Drop(t), 0);
        }
        mesh.Tube(line, 0.012f, 4, Paint.Hex("8A3A2C"));
        for (var i = 0; i < lanterns; i++)
        {
            var t = (i + 0.5f) / lanterns;
            site.Place(
                i % 2 == 0 ? Festive.Lantern : Festive.GoldLantern,
                (t - 0.5f) * width,
                Drop(t),
                0,
                0,
                site.Luck.Between(0.9f, 1.2f)
            );
        }
        site.Lamp(0, height - 1, 0, new Vector3(1, 0.42f, 0.18f) * 0.7f, 8);
        mesh.At = Frame.World;
    }
}
