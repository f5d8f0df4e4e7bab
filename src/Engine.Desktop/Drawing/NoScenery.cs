namespace Engine.Desktop.Drawing;

/// Open ground under an open sky, for rooms and stages outside of the city.
internal static class NoScenery
{
    public static Scenery Instance { get; } = Make();

    public static Scenery Make() =>
        new()
        {
            Store = new(0, 0),
            Cells = [],
            Things = [],
            MapArea = new(-1e6f, -1e6f, 2e6f, 2e6f),
            Facades = new Vector4[5],
            Relief = new(2, new Half[16]),
            Lamps = [Dark(), Dark(), Dark(), Dark(), Dark()],
        };

    private static LightMap Dark() => new(2, new uint[4]);
}
