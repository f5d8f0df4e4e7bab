namespace Art.City;

/// The Village: descendants of navigators, brooms that were oars, a tower that must stay level.
public static class Hilltown
{
    const District Here = District.WizardsVillage;

    /// On the hill, so many degrees clockwise from north and metres from its top; z looks outwards.
    static Frame On(float degrees, float radius, bool inward = false)
    {
        var turn = degrees * MathF.PI / 180;
        var p = Village.Middle + new Vector2(MathF.Sin(turn), MathF.Cos(turn)) * radius;
        return Frame.At(new Vector3(p.X, Village.HeightAt(p) + 0.1f, p.Y), inward ? turn + MathF.PI : turn);
    }

    static float Lane(Vector2 p) => Village.HeightAt(p) + 0.1f;

    static Frame Lawn(int column) => Plan.At((Plan.Avenues[column] + Plan.Avenues[column + 1]) / 2, (Plan.Streets[5] + Plan.Streets[6]) / 2, StreetBuilder.KerbHeight + 0.02f);

    public static readonly Spot[] Spots =
    [
        new("ClockTower", Here, On(165, 23)) { Hill = Lane, Room = 2 },
        new("LeftLane", Here, On(196, 84)) { Hill = Lane, Room = 3 },
        new("KettleHouse", Here, On(150, 95, true)) { Hill = Lane, Stand = new(0, 0, 7.5f), Room = 8 },
        new("LadderHouse", Here, On(210, 73)) { Hill = Lane, Stand = new(0, 0, 7.5f), Room = 8 },
        new("BlanketHouse", Here, On(270, 95, true)) { Hill = Lane, Stand = new(0, 0, 7.5f), Room = 8 },
        new("PointTaken", Here, On(105, 50, true)) { Hill = Lane, Stand = new(0, 0, 7), Room = 8 },
        new("OarAndDaughter", Here, On(225, 50, true)) { Hill = Lane, Stand = new(0, 0, 7), Room = 8 },
        new("CompassLawn", Here, Lawn(1)) { Stand = new(0, 0, -16), Room = 26 },
        new("FireflyPond", Here, Lawn(0)) { Stand = new(0, 0, -18), Room = 26 },
        new("ThePen", Here, Lawn(2)) { Stand = new(0, 0, -20), Room = 26 },
        new("WhiteGarden1", Here, On(40, 116)) { Hill = Lane, Room = 12 },
        new("WhiteGarden2", Here, On(318, 116)) { Hill = Lane, Room = 12 },
        new("WhiteGarden3", Here, On(100, 120)) { Hill = Lane, Room = 12 },
    ];
}
