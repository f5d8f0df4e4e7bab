namespace Art.City;

/// Chinatown: cooks, lantern makers, two players in year thirty of one board game.
public static class LanternQuarter
{
    const District Here = District.Chinatown;
    const float Kerb = StreetBuilder.KerbHeight;

    public static readonly Spot[] Spots =
    [
        new("MarketHall", Here, Plan.At(-336, -72, Kerb)) { Turn = 180 },
        new("LanternLane", Here, Plan.At(-336, -127, Kerb)),
        Square("LokKitchen", null, 0, 3, false, 0.7f, 20),
        Square("CandleStairs", null, 0, 4, false, 0.5f, 28),
        Square("NoonGong", null, 2, 3, false, 0.5f, 22),
        Square("JadeRoofs", null, 2, 2, true, 0.5f, 26),
        Square("TeapotCorner", null, 0, 2, false, 0.6f, 20),
        Square("CarpPond", null, 1, 4, false, 0.5f, 36),
        Square("PaperGarage", null, 2, 4, true, 0.5f, 26),
        Square("AbacusAlley", null, 2, 4, false, 0.4f, 12),
        Square("SaltCellar1", null, 0, 4, true, 0.3f, 22),
        Square("SaltCellar2", null, 2, 2, false, 0.3f, 22),
        Square("SaltCellar3", null, 0, 3, true, 0.3f, 22),
    ];

    static Spot Square(string id, Action<Site, Frame>? build, int column, int row, bool north, float share, float width) => City.Spots.Square(id, Here, build, column, row, north, share, width);
}
