namespace Art.City;

/// The roads west and south of a block, with markings and traffic, and the block's own kerb.
public static class StreetBuilder
{
    public const float KerbHeight = 0.15f;
    public const float Sidewalk = 4.2f;
    public const float Depth = 2; // of all ground in metres, so that nothing falls through
    const float CrossingWidth = 3.2f;

    public static void Ground(Site site, Block block)
    {
        var mesh = site.Mesh;
        mesh.At = Frame.World;
        float west = Plan.Avenues[block.Column];
        float east = Plan.Avenues[block.Column + 1];
        float south = Plan.Streets[block.Row];
        float north = Plan.Streets[block.Row + 1];
        Vector2[] corners = [Plan.ToWorld(west, south), Plan.ToWorld(west, north), Plan.ToWorld(east, north), Plan.ToWorld(east, south)];
        mesh.Floor(corners, 0, Palette.Asphalt);
        site.Solids.Add(Solid.Prism(Matter.Road, corners, -Depth, 0));
    }

    public static void Kerb(Site site, Block block, Paint inside)
    {
        var mesh = site.Mesh;
        var outer = Outline.Round(block.Corners, 5);
        var inner = Outline.Round(Outline.Grow(block.Corners, -0.4f), 4.7f);
        mesh.Ring(outer, inner, 0, KerbHeight, Palette.Kerb, inside: false);
        site.Solids.Add(Solid.Prism(Matter.Pavement, Outline.Round(block.Corners, 4, 1), -Depth, KerbHeight));
        mesh.At = Frame.World;
        mesh.Floor(inner, KerbHeight, inside, Outline.Squares(block.Corners, Patterns.SizeOf(inside.Pattern)));
    }

    /// Builds the streets west and south of a block. At the end of the town also the others.
    public static void Streets(Site site, Block block, bool west = true, bool south = true)
    {
        int column = block.Column;
        int row = block.Row;
        if (west)
            Segment(site, Road.Avenue(column, row), block.District);
        if (south)
            Segment(site, Road.Street(column, row), block.District);
        if (column + 2 == Plan.Avenues.Length)
            Segment(site, Road.Avenue(column + 1, row), block.District);
        if (row + 2 == Plan.Streets.Length)
            Segment(site, Road.Street(column, row + 1), block.District);
        RoadPaint.Middle(site.Mesh, new(column, row), block.District);
    }

    /// Builds one stretch of a street: z runs along it, x across.
    static void Segment(Site site, Road road, District district)
    {
        var mesh = site.Mesh;
        var length = road.Length;
        var width = road.Width;
        mesh.At = road.Frame;
        void Mark(float x, float z, float wide, float long_) =>
            mesh.Floor(
                [new(x - wide / 2, z), new(x - wide / 2, z + long_), new(x + wide / 2, z + long_), new(x + wide / 2, z)],
                0.015f,
                Palette.Mark
            );

        float edge = width / 2;
        float from = 1.2f;
        float to = length - 1.2f - CrossingWidth;
        for (var x = -edge + 0.8f; x < edge - 0.5f; x += 1.05f)
        {
            Mark(x, from, 0.55f, CrossingWidth);
            Mark(x, to, 0.55f, CrossingWidth);
        }
        Mark(-width / 4, from + CrossingWidth + 0.9f, edge - 0.6f, 0.4f);
        Mark(width / 4, to - 1.3f, edge - 0.6f, 0.4f);

        float first = from + CrossingWidth + 2.5f;
        float last = to - 2.5f;
        var lanes = road.Lanes;
        for (var z = first; z < last; z += 7)
        {
            var dash = Math.Min(3.2f, last - z);
            if (lanes == 1)
                Mark(0, z, 0.16f, dash);
            for (var lane = 1; lane < lanes; lane++)
            {
                Mark(Road.Aside(lane), z, 0.14f, dash);
                Mark(-Road.Aside(lane), z, 0.14f, dash);
            }
        }
        if (lanes > 1)
        {
            Mark(-0.2f, first, 0.16f, last - first);
            Mark(0.2f, first, 0.16f, last - first);
        }
        RoadPaint.Along(mesh, road, first, last, district);
        foreach (var (z, crossing) in new[] { (from, road.From), (to, road.To) })
            if (crossing.HasLights && site.Luck.Chance(0.8f))
                for (var i = site.Luck.Below(8); i >= 0; i--)
                    People.Cross(site, road, crossing, z + site.Luck.Between(0.4f, CrossingWidth - 0.4f));
        for (var z = first + 6; z < last; z += site.Luck.Between(14, 30))
            site.Place(StreetThings.Cover, site.Luck.Between(-edge * 0.6f, edge * 0.6f), 0.005f, z);
        for (var z = first + 4 + 7 * (road.From.Row % 3); z < last; z += 31)
            site.Place(StreetThings.Puddle, (z % 2 < 1 ? -1 : 1) * (edge - 0.55f), 0.01f, z, z % 3 < 1.5f ? 0 : MathF.PI);
    }
}
