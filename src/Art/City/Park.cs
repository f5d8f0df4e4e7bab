namespace Art.City;

/// Lawn, a pond or a ring of paths, trees in loose groups.
public static class Park
{
    public static void Build(Site site, Block block)
    {
        var luck = site.Luck;
        var mesh = site.Mesh;
        var middle = block.Middle;
        const float height = StreetBuilder.KerbHeight + 0.02f;
        var isFree = !Spots.Covers(middle);
        if (isFree)
            Fountain(site, block, height);

        Thing[] trees =
            block.District == District.WizardsVillage ? [Trees.Violet, Trees.Pine, Trees.Wide] : [Trees.Round, Trees.Wide, Trees.Pink];
        for (var i = 0; i < 60; i++)
        {
            var p = Vector2.Lerp(
                Vector2.Lerp(block.Corners[0], block.Corners[3], luck.Next()),
                Vector2.Lerp(block.Corners[1], block.Corners[2], luck.Next()),
                luck.Next()
            );
            var far = Vector2.Distance(p, middle);
            if (far < 24 || Spots.Covers(p) || !Outline.Contains(Outline.Grow(block.Corners, -7), p))
                continue;
            site.Place(luck.Pick(trees), new Vector3(p.X, height, p.Y), luck.Next() * 6, luck.Between(0.9f, 1.5f));
        }
        var lawn = Outline.Grow(block.Corners, -2);
        var room = isFree ? 22 : 19;
        GardenThings.Meadow(
            site,
            middle - new Vector2(55),
            middle + new Vector2(55),
            120,
            p => Vector2.Distance(p, middle) > room && Outline.Contains(lawn, p) ? height : null
        );
        for (var i = 0; i < 10 && isFree; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10 + 0.3f);
            var p = middle + new Vector2(sin, cos) * 22;
            site.Place(
                i % 2 == 0 ? StreetThings.Bench : StreetThings.Lamp,
                new Vector3(p.X, height, p.Y),
                i * MathF.Tau / 10 + 0.3f + MathF.PI
            );
            if (i % 2 == 1)
                site.Lamp(new Vector3(p.X, 5, p.Y), StreetThings.LampColor * 2, 13);
        }
    }

    static void Fountain(Site site, Block block, float height)
    {
        const float depth = 0.3f;
        var mesh = site.Mesh;
        var middle = block.Middle;
        var path = Paint.Hex("E0D2B4", Kind.Pavement);
        mesh.Ring(Outline.Circle(middle, 21, 40), Outline.Circle(middle, 17, 40), height, height + 0.04f, path, inside: false);
        for (var side = 0; side < 4; side++)
        {
            var to = (block.Corners[side] + block.Corners[(side + 1) % 4]) / 2;
            var way = Vector2.Normalize(to - middle);
            var right = new Vector2(way.Y, -way.X) * 1.7f;
            var from = middle + way * 19;
            mesh.Floor([from - right, to - right, to + right, from + right], height + 0.03f, path);
        }
        mesh.Ring(Outline.Circle(middle, 12.4f, 32), Outline.Circle(middle, 11.6f, 32), height, height + 0.4f, Palette.Kerb);
        mesh.Floor(Outline.Circle(middle, 11.7f, 32), height + depth, Paint.Hex("3C93A3", Kind.Water));
        site.Pond(
            grow => Outline.Circle(middle, 11.6f + grow, 32),
            height,
            depth,
            new(1.15f, -0.02f),
            new(0.55f, 0.4f),
            new(0.3f, 0.4f),
            new(-0.3f, -0.02f)
        );
        site.Solids.Add(Solid.Prism(Matter.Fitting, Outline.Circle(middle, 1.4f, 8), height, height + 3.2f));
        mesh.Lathe(
            new(middle.X, height, middle.Y),
            [new(1.6f, 0), new(1.2f, 0.8f), new(0.5f, 1.1f), new(0.4f, 2.6f), new(1.5f, 3.1f), new(1.5f, 3.3f), new(0, 3.2f)],
            20,
            Palette.Cream
        );
    }
}
