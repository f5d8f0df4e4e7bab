using Art.City;
using Engine.Desktop;

namespace Korrin.Desktop;

/// A good place to look at the city from.
internal sealed record Sight(string Name, Vector3 Eye, Vector3 Target, Mood Mood)
{
    /// Upright, in degrees.
    public float FieldOfView { get; init; } = 45;
    public float Rise { get; init; }

    public static readonly Sight[] All =
    [
        new("aerial", At(-350, -985, 160), At(12, 0, 12), Sun(Mood.Day, 265, 25) with { HazeDensity = 0.00015f, Contrast = 0.5f, Vividness = 1.22f }) { FieldOfView = 41 },
        new("street", At(108, -100, 1.8f), At(106, 100, 1.8f), Sun(Mood.Day, 204, 34)) { FieldOfView = 60, Rise = 0.55f },
        new("rooftop", At(329, 389, 33), At(160, 260, 36), Sun(Mood.Dusk, 270, 8)) { FieldOfView = 51 },
        new("chinatown", At(-336.6f, -150, 1.7f), At(-336, 0, 1.7f), Mood.Dark) { FieldOfView = 56, Rise = 0.5f },
        new("summer", At(44, -625, 11), At(112, -380, 27), Sun(Mood.Day, 236, 36)) { FieldOfView = 50 },
        new("sandisland", Island(-22, -120, 15), Island(40, -36, 13), Mood.Day) { FieldOfView = 43 },
        new("wizards", At(-374, 260, 23), At(-339, 345, 23), Sun(Mood.Dark, 32, 27)) { FieldOfView = 60, Rise = 0.28f },
        new("business", At(105, -47, 4.4f), At(106, 140, 4.4f), Mood.Dark) { FieldOfView = 64, Rise = 0.56f },
    ];

    public static Sight Named(string name) => Array.Find(All, sight => sight.Name == name)
        ?? throw new DesktopException($"There is no sight '{name}'. There are {string.Join(", ", All.Select(sight => sight.Name))}.");

    private static Vector3 At(float along, float outwards, float height) => Plan.At(along, outwards, height).Origin;
    private static Vector3 Island(float east, float north, float height) => new(Plan.IslandMiddle.X + east, height, Plan.IslandMiddle.Y + north);
    private static Mood Sun(Mood mood, float azimuth, float height) => mood with { SunAzimuth = azimuth, SunHeight = height };
}
