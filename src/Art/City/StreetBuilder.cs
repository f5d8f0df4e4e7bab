namespace Art.City;

/// Road, markings and traffic of the two streets west and south of a block, and its own kerb.
public static class StreetBuilder
{
    public const float KerbHeight = 0.15f, Sidewalk = 4.2f;
    public const float Depth = 2; // of all ground, so that nothing falls through
    const float CrossingWidth = 3.2f, LaneWidth = 3.3f;

    public static void Ground(Site site, Block block)
    {
        var mesh = site.Mesh;
        mesh.At = Frame.World;
        float west = Plan.Avenues[block.Column], east = Plan.Avenues[block.Column + 1], south = Plan.Streets[block.Row], north = Plan.Streets[block.Row + 1];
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
        // Slabs follow the street: the plane's coordinates are the plan's.
        var middle = block.Middle;
        var frame = Plan.At((Plan.Avenues[block.Column] + Plan.Avenues[block.Column + 1]) / 2, Plan.Streets[block.Row]);
        mesh.At = frame with { Origin = new Vector3(middle.X, 0, middle.Y) };
        var local = new Vector2[inner.Length];
        for (var i = 0; i < inner.Length; i++)
        {
            var d = new Vector3(inner[i].X - middle.X, 0, inner[i].Y - middle.Y);
            local[i] = new Vector2(Vector3.Dot(d, frame.X), Vector3.Dot(d, frame.Z));
        }
        mesh.Floor(local, KerbHeight, inside);
        mesh.At = Frame.World;
    }

    public static void Streets(Site site, Block block, bool west = true, bool south = true)
    {
        int column = block.Column, row = block.Row;
        if (west)
        {
            float from = Plan.Streets[row] + Plan.StreetWidths[row] / 2, to = Plan.Streets[row + 1] - Plan.StreetWidths[row + 1] / 2;
            Segment(site, Plan.At(Plan.Avenues[column], from), to - from, Plan.AvenueWidths[column], viaduct: column == Railway.Avenue && row >= Railway.FirstRow);
        }
        if (south)
        {
            Vector2 a = Plan.ToWorld(Plan.Avenues[column], Plan.Streets[row]), b = Plan.ToWorld(Plan.Avenues[column + 1], Plan.Streets[row]);
            var along = Vector2.Normalize(b - a);
            float before = Plan.AvenueWidths[column] / 2, after = Plan.AvenueWidths[column + 1] / 2;
            var start = a + along * before;
            var frame = Frame.Facing(new Vector3(start.X, 0, start.Y), new Vector3(along.X, 0, along.Y));
            Segment(site, frame, Vector2.Distance(a, b) - before - after, Plan.StreetWidths[row], viaduct: row == Railway.Street && column >= Railway.Avenue);
        }
    }

    /// z runs along the street, x across.
    static void Segment(Site site, Frame frame, float length, float width, bool viaduct)
    {
        var mesh = site.Mesh;
        mesh.At = frame;
        void Mark(float x, float z, float wide, float long_) =>
            mesh.Floor([new(x - wide / 2, z), new(x - wide / 2, z + long_), new(x + wide / 2, z + long_), new(x + wide / 2, z)], 0.015f, Palette.Mark);

        float edge = width / 2, from = 1.2f, to = length - 1.2f - CrossingWidth;
        for (var x = -edge + 0.8f; x < edge - 0.5f; x += 1.05f)
        {
            Mark(x, from, 0.55f, CrossingWidth);
            Mark(x, to, 0.55f, CrossingWidth);
        }
        Mark(width / 4, from + CrossingWidth + 0.9f, edge - 0.6f, 0.4f);
        Mark(-width / 4, to - 1.3f, edge - 0.6f, 0.4f);

        float first = from + CrossingWidth + 2.5f, last = to - 2.5f;
        var lanes = Math.Max((int)((width - 4.6f) / 2 / LaneWidth), 1); // on each side; the rest is for parking
        for (var z = first; z < last; z += 7)
        {
            var dash = Math.Min(3.2f, last - z);
            if (lanes == 1) Mark(0, z, 0.16f, dash);
            for (var lane = 1; lane < lanes; lane++)
            {
                Mark(lane * LaneWidth, z, 0.14f, dash);
                Mark(-lane * LaneWidth, z, 0.14f, dash);
            }
        }
        if (lanes > 1)
        {
            Mark(-0.2f, first, 0.16f, last - first);
            Mark(0.2f, first, 0.16f, last - first);
        }
        foreach (var crossing in new[] { from, to })
            if (site.Luck.Chance(0.6f))
                for (var i = site.Luck.Below(7); i >= 0; i--)
                    People.Walk(site, site.Luck.Between(-edge + 1, edge - 1), 0, crossing + site.Luck.Between(0.4f, CrossingWidth - 0.4f), 0.5f - edge, edge - 0.5f);
        for (var z = first + 6; z < last; z += site.Luck.Between(14, 30)) site.Place(StreetThings.Cover, site.Luck.Between(-edge * 0.6f, edge * 0.6f), 0.005f, z);
        foreach (var side in new[] { -1, 1 })
            for (var lane = 0; lane < lanes; lane++)
                for (var z = first + site.Luck.Between(2, 24); z < last - 4; z += site.Luck.Between(9, 44))
                {
                    if (viaduct && lane == 0) continue;
                    Traffic.Drive(site, side * (lane + 0.5f) * LaneWidth, z, side > 0 ? 0 : MathF.PI);
                }
    }
}
