namespace Art.City;

public enum District
{
    Business,
    Chinatown,
    SandIsland,
    Summer,
    WizardsVillage,
}

public enum Use
{
    Houses,
    Park,
    Plaza,
    Village,
    Market,
    Lane,
}

/// Land between streets. Corners run clockwise from the south-west, along the kerb.
public sealed record Block(int Column, int Row, District District, Use Use, Vector2[] Corners, Luck Luck)
{
    public Vector2 Middle => (Corners[0] + Corners[1] + Corners[2] + Corners[3]) / 4;
}

/// A fan of streets around the bay: avenues run to the water, the others follow the shore. `along` is in metres along the middle arc, `out`
/// in metres away from it.
public static class Plan
{
    public const float Radius = 1600; // metres

    public static readonly float[] Avenues = [-480, -384, -288, -190, -92, 4, 106, 208, 304, 394, 480];
    public static readonly float[] AvenueWidths = [15, 14, 14, 24, 15, 16, 30, 16, 15, 15, 15];
    public static readonly float[] Streets = [-330, -252, -170, -84, 4, 92, 180, 268, 352, 436, 520];
    public static readonly float[] StreetWidths = [19, 13, 22, 14, 20, 15, 15, 18, 14, 14, 15];

    public const int VillageRow = 6; // the first row of the hill
    public const float Shore = -346; // where the beach begins
    public static readonly (int Column, int Row) MarketBlock = (1, 3);
    public static readonly (int Column, int Row) LaneBlock = (1, 2);
    public static readonly (int Column, int Row) TerraceBlock = (8, 8);
    public static readonly Vector2 IslandMiddle = new(-215, -640);
    public const float IslandRadius = 150;

    public static Vector2 ToWorld(float along, float out_)
    {
        var (sin, cos) = MathF.SinCos(along / Radius);
        return new Vector2(sin, cos) * (Radius + out_) - new Vector2(0, Radius);
    }

    /// Metres from the outermost roads to a point outside the town; negative inside.
    public static float Outside(Vector2 p)
    {
        var fromCentre = p + new Vector2(0, Radius);
        var along = MathF.Atan2(fromCentre.X, fromCentre.Y) * Radius;
        var out_ = fromCentre.Length() - Radius;
        var aside = Math.Max(Avenues[0] - AvenueWidths[0] / 2 - along, along - Avenues[^1] - AvenueWidths[^1] / 2) / Stretch(out_);
        return Math.Max(aside, Math.Max(Streets[0] - StreetWidths[0] / 2 - out_, out_ - Streets[^1] - StreetWidths[^1] / 2));
    }

    /// The frame of a place on the plan: x along the shore, z away from the bay.
    public static Frame At(float along, float out_, float height = 0)
    {
        var p = ToWorld(along, out_);
        return Frame.At(new Vector3(p.X, height, p.Y), along / Radius);
    }

    /// The number of metres on the plan for one metre here, along the shore.
    public static float Stretch(float out_) => Radius / (Radius + out_);

    public static IEnumerable<Block> Blocks(uint seed)
    {
        for (var row = 0; row + 1 < Streets.Length; row++)
        for (var column = 0; column + 1 < Avenues.Length; column++)
        {
            var (district, use) = Zone(column, row);
            yield return new Block(column, row, district, use, Corners(column, row), new Luck(seed + (uint)(row * 100 + column)));
        }
    }

    /// The corners of a block, along the kerb.
    public static Vector2[] Corners(int column, int row)
    {
        float south = Streets[row] + StreetWidths[row] / 2;
        float north = Streets[row + 1] - StreetWidths[row + 1] / 2;
        return [Corner(column, 1, south), Corner(column, 1, north), Corner(column + 1, -1, north), Corner(column + 1, -1, south)];
        static Vector2 Corner(int avenue, float side, float out_) =>
            ToWorld(Avenues[avenue] + side * AvenueWidths[avenue] / 2 * Stretch(out_), out_);
    }

    /// The district at a place. A place outside of all districts belongs to that of the nearest block.
    public static District DistrictAt(Vector2 p)
    {
        if (Vector2.Distance(p, IslandMiddle) < IslandRadius * 1.3f)
            return District.SandIsland;
        var fromCentre = p + new Vector2(0, Radius);
        return Zone(Index(Avenues, MathF.Atan2(fromCentre.X, fromCentre.Y) * Radius), Index(Streets, fromCentre.Length() - Radius)).Item1;

        static int Index(float[] lines, float at)
        {
            var index = lines.Length - 2;
            while (index > 0 && lines[index] > at)
                index--;
            return index;
        }
    }

    static (District, Use) Zone(int column, int row) =>
        (column, row) switch
        {
            (_, <= 1) => (District.Summer, Use.Houses),
            (<= 2, <= 4) => (
                District.Chinatown,
                (column, row) == MarketBlock ? Use.Market
                : (column, row) == LaneBlock ? Use.Lane
                : Use.Houses
            ),
            (<= 2, 5) => (District.WizardsVillage, Use.Park),
            (<= 2, _) => (District.WizardsVillage, Use.Village),
            (3 or 4, 6) => (District.Business, Use.Park),
            (5 or 6, 5) => (District.Business, Use.Plaza), // the ring tower stands between them
            _ => (District.Business, Use.Houses),
        };

    /// The usual height of houses in metres. It is greatest around the tower plaza.
    public static float TypicalHeight(Vector2 p)
    {
        var centre = ToWorld(140, 110);
        var far = Vector2.Distance(p, centre);
        return 17 + 128 * MathF.Exp(-far * far / (185 * 185));
    }
}
