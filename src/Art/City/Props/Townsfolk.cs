namespace Art.City;

/// A neighbour as a simple clay figure for a distance, in the colours of the detailed figure of the same name.
public sealed record Townsperson(Thing Body, Vector3 Tint, float Size);

/// The clay figures of the neighbours, for drawing at a distance. Close up they have faces and clothes of their own.
public static class Townsfolk
{
    const float Height = 1.8f;
    const float Hips = 1; // metres; the height of the clay figures' hips

    public static readonly Townsperson[] All =
    [
        Make("Commuter1", 1.84f, "55688A", new("3E4A62", "EDB48C", "5A3A28") { Hem = To(0.56f) }),
        Make(
            "Commuter2",
            1.58f,
            "F4EFE6",
            new("9A6142", "9A6142", "1D1512")
            {
                Hem = To(0.6f),
                Skirt = "4E6A8E",
                HasBun = true,
            }
        ),
        Make("Commuter3", 1.68f, "8C8FA0", new("6E6A72", "DDA074", "D8D2CC") { HasHat = true, Hat = "5E6170" }),
        Make("Commuter4", 1.8f, "B8C4D4", new("2E3A56", "C27F54", "3A2418") { Hem = To(0.62f), HasLongHair = true }),
        Make(
            "Cook1",
            1.74f,
            "F7F4EC",
            new("4A4A55", "DDA074", "1D1512")
            {
                Hem = To(0.58f),
                HasHat = true,
                Hat = "F7F4EC",
            }
        ),
        Make(
            "Cook2",
            1.56f,
            "C8453A",
            new("7A2A26", "DDA074", "1D1512")
            {
                Hem = To(0.62f),
                Skirt = "3E8E6A",
                HasBun = true,
            }
        ),
        Make("LanternMaker", 1.72f, "2F8F7A", new("2E3A34", "C27F54", "1D1512") { HasLongHair = true }),
        Make("Player", 1.62f, "9C4A3C", new("5A4A44", "EDB48C", "EDE8E0")),
        Make(
            "Bather1",
            1.86f,
            "FFF4E0",
            new("F0705A", "DDA074", "B5602A")
            {
                Shoes = "4FB8C8",
                HasHat = true,
                Hat = "F4E2B0",
            }
        ),
        Make(
            "Bather2",
            1.62f,
            "F6C945",
            new("9A6142", "9A6142", "17100E")
            {
                Hem = To(0.66f),
                Shoes = "F0705A",
                HasLongHair = true,
            }
        ),
        Make(
            "Bather3",
            1.7f,
            "EDB48C",
            new("4FB8C8", "EDB48C", "FFF4E0")
            {
                Shoes = "8A5A34",
                HasHat = true,
                Hat = "FFF4E0",
            }
        ),
        Make("Docker", 1.88f, "C9DCE2", new("3A4E6A", "7A4A32", "17100E") { HasHat = true, Hat = "C8553D" }),
        Make("Villager1", 1.64f, "6A5A9C", new("4A2F2A", "EDB48C", "C08A3C") { Hem = To(0.34f), HasLongHair = true }),
        Make("Villager2", 1.82f, "4E7A6A", new("3E3A56", "C27F54", "3A2418") { Hem = To(0.5f) }),
        Make("Villager3", 1.7f, "8A6A8E", new("5A4A5E", "DDA074", "DCD6CE") { HasHat = true, Hat = "5E466A" }),
        Make(
            "Villager4",
            1.76f,
            "3E5A9C",
            new("4A2F2A", "7A4A32", "17100E")
            {
                Hem = To(0.32f),
                Skirt = "2B3A6E",
                HasHat = true,
                Hat = "3E5A9C",
            }
        ),
        Make("Weaver", 1.6f, "7A3F7E", new("8A5A34", "9A6142", "2A1A16") { Hem = To(0.24f), HasLongHair = true }),
        Make("WellKeeper", 1.92f, "4F8FB8", new("C9AE7A", "7A4A32", "F0E2C0") { HasHat = true, Hat = "F0E2C0" }),
        Make("ClerkAtLunch", 1.76f, "F4EFE6", new("5B2A55", "DDA074", "4A2E22") { Hem = To(0.9f), Shoes = "F08A2C" }),
        Make("JugglerAtRest", 1.7f, "F6E7C8", new("C9302F", "8A5638", "17100E") { HasHat = true, Hat = "C9302F" }),
        Make("StewardAshore", 1.86f, "4FB8C8", new("F4E2B0", "E9EEF2", "FFD98A") { HasHat = true, Hat = "F4E2B0" }),
    ];

    public static Townsperson? Find(string name) => Array.Find(All, one => one.Body.Name == name);

    /// The value of `Hem` for a hem at so many metres above the ground.
    static float To(float height) => (Hips - height) * 2;

    static Townsperson Make(string name, float height, string coat, People.Looks looks) =>
        new(People.Figure(name, looks), Traffic.Tint(coat), height / Height);
}
