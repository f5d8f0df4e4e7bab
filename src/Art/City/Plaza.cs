namespace Art.City;

/// Open ground at the foot of the ring tower.
public static class Plaza
{
    public static void Build(Site site, Block block)
    {
        var luck = site.Luck;
        var mesh = site.Mesh;
        const float height = StreetBuilder.KerbHeight;
        var inside = Outline.Grow(block.Corners, -StreetBuilder.Sidewalk);
        mesh.Ring(
            Outline.Round(inside, 4),
            Outline.Round(Outline.Grow(inside, -0.6f), 3.6f),
            height,
            height + 0.03f,
            Paint.Hex("5E8FA0"),
            inside: false
        );
        Vector2 At(float east, float north) =>
            Vector2.Lerp(Vector2.Lerp(inside[0], inside[3], east), Vector2.Lerp(inside[1], inside[2], east), north);
        var tower = new Vector2(RingTower.Place.Origin.X, RingTower.Place.Origin.Z);
        for (var i = 0; i < 5; i++)
        for (var j = 0; j < 4; j++)
        {
            var p = At((i + 0.5f) / 5, (j + 0.5f) / 4);
            if (Vector2.Distance(p, tower) < 42 || Spots.Covers(p))
                continue;
            if ((i + j) % 2 == 0)
            {
                mesh.Ring(Outline.Circle(p, 2.6f, 20), Outline.Circle(p, 2.2f, 20), height, height + 0.5f, Palette.Kerb);
                mesh.Floor(Outline.Circle(p, 2.25f, 20), height + 0.46f, Palette.Grass);
                site.Solids.Add(Solid.Prism(Matter.Pavement, Outline.Circle(p, 2.6f, 12), height - 0.5f, height + 0.5f));
                site.Place(
                    luck.Pick(Trees.Round, Trees.Pink, Trees.Wide),
                    new Vector3(p.X, height + 0.3f, p.Y),
                    luck.Next() * 6,
                    luck.Between(0.9f, 1.2f)
                );
            }
            else
            {
                site.Place(
                    luck.Pick(StreetThings.Bench, StreetThings.Cafe, StreetThings.Planter),
                    new Vector3(p.X, height, p.Y),
                    luck.Next() * 6
                );
                People.Put(site, new Vector3(p.X + 2, height, p.Y + 1), luck.Next() * 6);
            }
        }
    }
}
