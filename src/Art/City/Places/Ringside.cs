namespace Art.City;

/// Business: office people, always late, always kind about it.
public static class Ringside
{
    const District Here = District.Business;
    const float Kerb = StreetBuilder.KerbHeight;

    static Frame Hall => Plan.At(168, 136, Kerb).Turn(-MathF.PI / 2);

    public static readonly Spot[] Spots =
    [
        new("PostHall", Here, Hall) { Stand = new(0, 0, 26) },
        new("WindowNine", Here, Hall) { Stand = new(-15, 0, 20) },
        new("TheRing", Here, RingTower.Place.Move(0, RingTower.DeckHeight, 0)) { Stand = new(0, 0, -10.5f), Turn = 180 },
        new("LongAvenue", Here, Plan.At(123, -35, Kerb)) { Turn = -90 },
        new("PaperclipPlaza", Here, Plan.At(52, 136, Kerb)) { Stand = new(0, 0, -12), Turn = 180 },
        new("MarbleSteps", Here, Plan.At(-44, 224, Kerb)) { Stand = new(0, 0, -26), Turn = 180 },
        Square("StationFive", null, 4, 4, false, 0.5f, 28),
        Square("GlassCourt", null, 7, 4, true, 0.5f, 36),
        Square("Kitehouse", null, 8, 5, false, 0.5f, 32),
        Square("RivetRow", null, 3, 3, true, 0.5f, 36),
        Square("BranchOffice1", null, 7, 2, true, 0.5f, 24),
        Square("BranchOffice2", null, 4, 7, false, 0.5f, 24),
        Square("BranchOffice3", null, 8, 7, false, 0.4f, 24),
        Square("HatchBow", null, 9, 4, false, 0.5f, 22),
        Square("HatchMid", null, 5, 6, false, 0.3f, 22),
    ];

    static Spot Square(string id, Action<Site, Frame>? build, int column, int row, bool north, float share, float width) => City.Spots.Square(id, Here, build, column, row, north, share, width);
}
