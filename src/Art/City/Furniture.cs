namespace Art.City;

/// The things along the kerb of a block.
public static class Furniture
{
    const float Slot = 4.6f; // metres

    public static void Line(Site site, Block block)
    {
        for (var side = 0; side < 4; side++)
        {
            var length = Outline.Side(block.Corners, side);
            site.Mesh.At = Outline.Wall(block.Corners, side, StreetBuilder.KerbHeight);
            Corner(site);
            Kerbside(site, block, side, length);
            Walkers(site, length);
        }
        site.Mesh.At = Frame.World;
    }

    static void Corner(Site site)
    {
        site.Place(StreetThings.Signal, 3.2f, 0, -1.2f);
        site.Place(StreetThings.Bin, 5.2f, 0, -1.2f);
    }

    /// Whether there is the opening of a square, which must stay free.
    static bool IsOpen(Block block, int side, float length, float x)
    {
        foreach (var pocket in Spots.In(block))
            if (
                side == (pocket.North ? 1 : 3)
                && Math.Abs(x - (pocket.North ? pocket.Share : 1 - pocket.Share) * length) < pocket.Width * 0.36f
            )
                return true;
        return false;
    }

    static void Kerbside(Site site, Block block, int side, float length)
    {
        var luck = site.Luck;
        Thing[] trees = block.District switch
        {
            District.Summer => [Trees.Palm, Trees.TallPalm, Trees.Palm],
            District.Chinatown => [Trees.Pink, Trees.Round, Trees.Red],
            District.WizardsVillage => [Trees.Violet, Trees.Pine, Trees.Wide],
            _ => [Trees.Round, Trees.Wide, Trees.Round],
        };
        var fallen = Traffic.Tint(
            block.District switch
            {
                District.Chinatown => "F2A0B5",
                District.WizardsVillage => "9C78C8",
                District.Summer => "D9B25A",
                _ => "B9C24A",
            }
        );
        var slots = (int)((length - 13) / Slot);
        var start = (length - slots * Slot) / 2;
        for (var i = 0; i <= slots; i++)
        {
            var x = start + i * Slot;
            const float back = -1.1f;
            if (IsOpen(block, side, length, x))
            {
                site.Place(StreetThings.Bollard, x, 0, -0.6f);
                continue;
            }
            switch (i % 5)
            {
                case 0 or 3:
                    var tree = luck.Pick(trees);
                    var turn = luck.Next() * 6;
                    var size = luck.Between(0.85f, 1.15f);
                    if (Ringside.IsFirstLeap(site.Mesh.At.Point(x, 0, back)))
                    {
                        site.Place(StreetThings.Planter, x, 0, back);
                        break;
                    }
                    site.Place(StreetThings.Grate, x, 0, back);
                    site.Place(tree, x, 0, back, turn, size);
                    site.Place(StreetThings.Leaves, x, 0, back, i, 1, fallen);
                    break;
                case 1:
                    site.Place(StreetThings.Lamp, x, 0, back + 0.4f);
                    site.Lamp(x, 5.5f, 1.2f, StreetThings.LampColor * 2.1f, 14);
                    break;
                case 2:
                    if (luck.Chance(0.6f))
                        site.Place(StreetThings.Bench, x, 0, back, MathF.PI);
                    else
                        site.Place(StreetThings.Planter, x, 0, back);
                    break;
                default:
                    if (site.Company.Chance(0.45f))
                        People.Chat(site, x + 2.3f, 0, back - 0.1f);
                    site.Place(
                        luck.Pick(StreetThings.Hydrant, StreetThings.PostBox, StreetThings.Bin, StreetThings.Bollard),
                        x,
                        0,
                        back + 0.3f
                    );
                    break;
            }
            if (i > 0 && i < slots && luck.Chance(0.6f))
                Traffic.Park(site, x, -StreetBuilder.KerbHeight, 1.25f, MathF.PI / 2);
        }
    }

    static void Walkers(Site site, float length)
    {
        var luck = site.Luck;
        var first = site.People.Count;
        for (var x = luck.Between(5, 14); x < length - 5; x += luck.Between(3, 15))
            // people walk between the tables and the things at the kerb
            People.Walk(site, x, 0, luck.Between(-2.7f, -1.95f), 4, length - 4);
        Gathering.Stop(site, first, length);
    }
}
