namespace Art.City;

/// Sand Island: weavers, well-keepers, diggers.
public static class DuneTown
{
    const District Here = District.SandIsland;

    static Frame On(float east, float north, float yaw = 0)
    {
        var p = Plan.IslandMiddle + new Vector2(east, north);
        return Frame.At(new Vector3(p.X, SandIsland.HeightAt(p), p.Y), yaw);
    }

    public static readonly Spot[] Spots =
    [
        new("TheDinghy", Here, On(28, -68)) { Hill = SandIsland.HeightAt, Turn = 45 },
        new("FerrySteps", Here, On(4, 128)) { Hill = SandIsland.HeightAt, Turn = 180 },
        new("DigSeven", Here, On(-72, 62)) { Hill = SandIsland.HeightAt, Room = 17 },
        new("SieveYard", Here, On(66, 74)) { Hill = SandIsland.HeightAt, Room = 15 },
        new("BlueDomes", Here, On(-38, 22)) { Hill = SandIsland.HeightAt, Room = 15 },
        new("Windcatcher", Here, On(-98, -6)) { Hill = SandIsland.HeightAt, Room = 11 },
        new("LostHead", Here, On(16, 62)) { Hill = SandIsland.HeightAt, Room = 13 },
        new("BuriedStairs", Here, On(104, 20)) { Hill = SandIsland.HeightAt, Room = 13 },
        new("AnchorWell", Here, On(-14, -30)) { Hill = SandIsland.HeightAt, Room = 10 },
        new("DuneMarket", Here, On(2, -90)) { Hill = SandIsland.HeightAt, Room = 4 },
        new("DiggingSite1", Here, On(-40, 96)) { Hill = SandIsland.HeightAt, Room = 13 },
        new("DiggingSite2", Here, On(-66, -60)) { Hill = SandIsland.HeightAt, Room = 13 },
        new("DiggingSite3", Here, On(40, 30)) { Hill = SandIsland.HeightAt, Room = 13 },
    ];
}
