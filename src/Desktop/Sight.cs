using Art.City;
using Engine.Desktop;

namespace Korrin.Desktop;

/// A lamp that exists only in this view. Lengths are in metres.
internal readonly record struct Lamp(Vector3 At, Color Color, float Strength, float Reach);

/// A viewpoint for pictures of the city.
internal sealed record Sight(string Name, Vector3 Eye, Vector3 Target, Mood Mood)
{
    /// The vertical field of view, in degrees.
    public float FieldOfView { get; init; } = 45;
    public float Rise { get; init; }
    public IReadOnlyList<Actor> Cast { get; init; } = [];
    public Vessel? Vessel { get; init; }
    public bool HasStorm { get; init; }

    /// The place of the ferry, and its heading in radians.
    public (Vector3 At, float Heading)? Ferry { get; init; }
    public IReadOnlyList<Lamp> Lamps { get; init; } = [];

    public static readonly Sight[] All =
    [
        new(
            "aerial",
            At(-350, -985, 160),
            At(12, 0, 12),
            Sun(Mood.Day, 265, 25) with
            {
                HazeDensity = 0.00015f,
                Contrast = 0.5f,
                Vividness = 1.22f,
            }
        )
        {
            FieldOfView = 41,
        },
        new("street", At(108, -100, 1.8f), At(106, 100, 1.8f), Sun(Mood.Day, 204, 34))
        {
            FieldOfView = 60,
            Rise = 0.55f,
            Cast =
            [
                new("Zidavo", "Run", 0.12f, -1.1f, 6, 0, 160),
                new("Commuter2", "Walk", 0.3f, 2.6f, 8, 0, -90),
                new("Vezi", "Idle", 0.4f, 5.4f, 13, 0.15f, 200),
            ],
        },
        new("rooftop", At(329, 389, 33), At(160, 260, 36), Sun(Mood.Dusk, 270, 8))
        {
            FieldOfView = 51,
            Cast = [new("Zidavo", "PerchIdle", 0.5f, 1.2f, 8.5f, 31.2f, 40), new("Ruvizuri", "Idle", 0.6f, -1.6f, 10, 31.2f, 20)],
        },
        new("chinatown", At(-336.6f, -150, 1.7f), At(-336, 0, 1.7f), Mood.Dark)
        {
            FieldOfView = 56,
            Rise = 0.5f,
            Cast = [new("Vuvivor", "Walk", 0.2f, -0.25f, 5.7f, 0.15f, 170), new("GrannyLok", "Idle", 0.5f, 1.35f, 5.8f, 0.15f, 200)],
        },
        new("summer", At(44, -625, 11), At(112, -380, 27), Sun(Mood.Day, 236, 36))
        {
            FieldOfView = 50,
            Cast = [new("RidiVir", "HoverAhead", 0.3f, -2.7f, 6.5f, 10.4f, 40)],
        },
        new("sandisland", Island(-22, -120, 15), Island(40, -36, 13), Mood.Day) { FieldOfView = 43 },
        new("wizards", At(-374, 260, 23), At(-339, 345, 23), Sun(Mood.Dark, 32, 27))
        {
            FieldOfView = 60,
            Rise = 0.28f,
            Cast = [new("WizardGirl", "HoverFast", 0.3f, -2.4f, 9.5f, 25.4f, 60)],
        },
        new("business", At(105, -47, 4.4f), At(106, 140, 4.4f), Mood.Dark)
        {
            FieldOfView = 64,
            Rise = 0.56f,
            Cast = [new("Zidavo", "SwingFront", 0.2f, 1.7f, 7.5f, 4.9f, 20) { Thread = new(14, 40, 30) }],
        },
        new("swing", At(112, -60, 21), At(104, 120, 19), Sun(Mood.Day, 204, 40))
        {
            FieldOfView = 62,
            Cast = [new("Zidavo", "SwingDown", 0.2f, 0.4f, 6.5f, 19.5f, 10) { Thread = new(6, 62, 40) }],
        },
        new("fight", new(45, 1.5f, 119.5f), new(114, 15, 122), Sun(Mood.Dusk, 248, 15))
        {
            FieldOfView = 54,
            Cast =
            [
                new("Zidavo", "KickHigh", 0.42f, -0.5f, 5.3f, 0.15f, 70),
                new("Clerk", "HitHeadLeft", 0.12f, 0.85f, 5.7f, 0.15f, 250),
                new("Bailiff", "Run", 0.2f, 3.1f, 7.6f, 0.15f, 215),
                new("Clerk", "ClipboardReady", 0.3f, -2.9f, 6.6f, 0.15f, 140),
                new("Stapler", "AimBigGun", 0.5f, 1.6f, 11, 0.15f, 190),
            ],
        },
        Near("beach", "DeckchairBeach", -9, 2.2f, Sun(Mood.Day, 236, 36)) with
        {
            Cast =
            [
                new("Ruvizuri", "Pirouette", 0.4f, -1.2f, 6, -0.42f, 160),
                new("Bather1", "Idle", 0.4f, 2.4f, 8, -0.45f, 200),
                new("Bather2", "Idle", 0.7f, -4.4f, 11, -0.5f, 110),
                new("Bather3", "Walk", 0.3f, 4.8f, 13, -0.55f, 250),
            ],
        },
        Near("lane", "LeftLane", -7.4f, 1.7f, Sun(Mood.Day, 150, 30), 180) with
        {
            FieldOfView = 54,
            Cast =
            [
                new("WizardMain", "Walk", 0.2f, -1, 4.4f, 9.95f, 170),
                new("WizardBoy", "Idle", 0.6f, 0.5f, 5, 9.97f, 200),
                new("WizardGirl", "HoverFast", 0.3f, -3.4f, 9, 12.6f, 60),
            ],
        },
        .. Turns.All,
    ];

    /// A view from behind and above a named place, in the direction that it faces or turned from it.
    private static Sight Near(string name, string place, float behind, float height, Mood mood, float turn = 0)
    {
        var spot = Spots.Get(place);
        var ahead = Quaternion.About(Vector3.Up, spot.Heading + turn) * Vector3.Forward;
        var eye = spot.Position + ahead * behind + Vector3.Up * height;
        return new(name, eye, eye + ahead * 20 - Vector3.Up * 0.6f, mood) { FieldOfView = 50 };
    }

    public static Sight Named(string name) =>
        Array.Find(All, sight => sight.Name == name)
        ?? throw new DesktopException($"There is no sight '{name}'. There are {string.Join(", ", All.Select(sight => sight.Name))}.");

    private static Vector3 At(float along, float outwards, float height) => Plan.At(along, outwards, height).Origin;

    private static Vector3 Island(float east, float north, float height) =>
        new(Plan.IslandMiddle.X + east, height, Plan.IslandMiddle.Y + north);

    private static Mood Sun(Mood mood, float azimuth, float height) => mood with { SunAzimuth = azimuth, SunHeight = height };
}
