namespace Art.City;

/// Summer: holidaymakers, dockers, one hundred kinds of ice cream.
public static class SummerQuay
{
    const District Here = District.Summer;

    /// On the sand; z looks out to sea.
    static Frame Beach(float along, float sea)
    {
        var land = Plan.At(along, Plan.Shore);
        return new Frame(Coast.OnBeach(along, sea), -land.X, land.Y, -land.Z);
    }

    const float JettyLength = 130;

    /// A slim pier; x along the shore, z out to sea.
    static Frame Jetty
    {
        get
        {
            var start = Beach(-165, -1);
            return start with { Origin = start.Origin with { Y = 0 } };
        }
    }

    static void PierEnd(Site site, Frame end)
    {
        var mesh = site.Mesh;
        mesh.At = Jetty;
        site.Box(Matter.Pavement, new(-2.6f, 0, 0), new(2.6f, BigWheel.Deck, JettyLength));
        mesh.Box(new(-2.6f, BigWheel.Deck - 0.4f, 0), new(2.6f, BigWheel.Deck, JettyLength), Palette.Wood);
    }

    public static readonly Spot[] Spots =
    [
        new("BigWheel", Here, BigWheel.Pier.Move(0, BigWheel.Deck, 142)) { Turn = 180 },
        new("Bandstand", Here, Beach(20, 16)) { Stand = new(0, 0, -11), Turn = 180 },
        new("VeziQuay", Here, Beach(330, 20)) { Room = 34 },
        new("FerryHut", Here, Beach(-235, 14)) { Room = 14 },
        new("DeckchairBeach", Here, Beach(-90, 16)) { Room = 15 },
        new("PuddleRing", Here, Beach(235, 18)) { Room = 15 },
        new("PierEnd", Here, Jetty.Move(0, BigWheel.Deck, JettyLength), PierEnd) { Stand = new(0, 0, -9), Turn = 180, Room = 10 },
        new("HarbourGate", Here, Beach(420, 40)) { Room = 26 },
        Square("ColdFeet", null, 4, 0, false, 0.5f, 22),
        Square("EncoreTheatre", null, 5, 0, false, 0.4f, 36),
        Square("OpenAirStage1", null, 2, 0, false, 0.5f, 24),
        Square("OpenAirStage2", null, 7, 1, true, 0.5f, 24),
        Square("OpenAirStage3", null, 4, 1, true, 0.6f, 24),
        Square("HatchStern", null, 0, 1, false, 0.5f, 22),
        new("Boathouse1", Here, Beach(385, 12)) { Room = 12 },
        new("Boathouse2", Here, Beach(455, 12)) { Room = 12 },
        new("Boathouse3", Here, Beach(290, 30)) { Room = 12 },
    ];

    static Spot Square(string id, Action<Site, Frame>? build, int column, int row, bool north, float share, float width) => City.Spots.Square(id, Here, build, column, row, north, share, width);
}
