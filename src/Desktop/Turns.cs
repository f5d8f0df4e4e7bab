using Art.City;

namespace Korrin.Desktop;

/// Views with special weather, and of the turning points of the story.
internal static class Turns
{
    private static readonly Vector2 Lane = Plan.IslandMiddle + new Vector2(-22, -112);
    private static readonly Vector2 ToShip = Vector2.Normalize(new(52, 50));

    public static readonly Sight[] All =
    [
        new("storm", new(198, 3, -390), new(-178, 3, -640), Mood.Day with { SunAzimuth = 128, SunHeight = 32 })
        {
            FieldOfView = 56,
            Rise = 0.6f,
            HasStorm = true,
            Cast = [new("Bather2", "LookFar", 0.6f, 2.6f, 18, float.NaN, -8), new("Bather1", "Idle", 0.4f, 3.9f, 18.6f, float.NaN, -40)],
        },
        InStorm(),
        new(
            "ship",
            new(60, 1330, 1560),
            new(125, 0, 35),
            Mood.Day with
            {
                SunAzimuth = 312,
                SunHeight = 40,
                HazeDensity = 0.0001f,
                Contrast = 0.5f,
            }
        )
        {
            FieldOfView = 42,
            HasStorm = true,
            Vessel = new() { Clearness = 1 },
            Cast = [new("RidiVir", "HoverAhead", 0.3f, 4.95f, 6, 1320.95f, -35)],
        },
        new(
            "sail",
            new(-1780, 520, 60),
            new(190, 0, 78),
            Night(100, 2.3f, 0.9f) with
            {
                HazeDensity = 0.0002f,
                LitShare = 1,
                Exposure = 1.5f,
                Bloom = 0.24f,
            }
        )
        {
            FieldOfView = 44,
            Vessel = new()
            {
                Clearness = 1,
                Speed = 9,
                Passage = 0.5f,
            },
        },
        Neighbours(),
        NorthWall(),
    ];

    /// Mission 8: a glowing newt leads through the storm to the ship.
    private static Sight InStorm()
    {
        var at = Lane + ToShip * 3;
        var eye = new Vector3(at.X, SandIsland.HeightAt(at) + 2.1f, at.Y);
        return new("instorm", eye, eye + new Vector3(ToShip.X, 0.13f, ToShip.Y), Mood.Day with { SunAzimuth = 58, SunHeight = 23 })
        {
            FieldOfView = 56,
            HasStorm = true,
            Cast = [new("Zidavo", "LookFar", 0.6f, -1.3f, 4.6f, float.NaN, 12), new("Lampnewt", "Trot", 0.3f, 0.9f, 7.5f, float.NaN, -15)],
            Lamps =
            [
                new(
                    eye + new Vector3(ToShip.X, 0, ToShip.Y) * 7.6f + new Vector3(ToShip.Y, 0.1f, -ToShip.X) * 0.9f,
                    Color.Hex("#C8FF70"),
                    1.0f,
                    5
                ),
            ],
        };
    }

    /// Mission 6: the town has turned overnight, and the sun rises behind Granny Lok's north wall.
    private static Sight NorthWall()
    {
        var kitchen = Spots.Get("LokKitchen").Ground.Move(0, 0, -3);
        var hour = Mood.Dusk with { SunAzimuth = 348, SunHeight = 8, Night = 0.2f, Exposure = 0.75f, Bloom = 0.22f };
        return new(
            "northwall",
            kitchen.Point(0.3f, 1.8f, 1.85f),
            kitchen.Point(0.3f, 2.3f, -5),
            hour with
            {
                AmbientSky = hour.AmbientSky * 0.4f,
                AmbientGround = hour.AmbientGround * 0.4f,
            }
        )
        {
            FieldOfView = 56,
            Cast = [new("Zidavo", "LookFar", 0.6f, 1.5f, 3.7f, float.NaN, -12), new("GrannyLok", "Idle", 0.5f, -1.6f, 3.5f, float.NaN, 14)],
            Lamps =
            [
                .. Enumerable.Range(0, 4).Select(i => new Lamp(kitchen.Point(-6 + i * 4, 2.9f, -4.2f), Color.Hex("#FF8A3A"), 1.1f, 8)),
            ],
        };
    }

    /// The last cutscene at the rail: a ferry full of neighbours accompanies the ship for a while.
    private static Sight Neighbours()
    {
        var quay = Plan.At(-146, 532.4f, 0.15f);
        var ferry = Plan.At(-136, 561, Surroundings.SeaLevel);
        string[] guests = ["Docker", "Oona", "Bather2", "Cook1", "Weaver", "Villager2", "Tansy"];
        return new(
            "neighbours",
            quay.Point(0, 2.3f, 0),
            quay.Point(1.2f, 3.4f, 20),
            Night(20, 12, 0.7f) with
            {
                HazeDensity = 0.0003f,
                LitShare = 1,
            }
        )
        {
            FieldOfView = 58,
            Vessel = new() { Speed = 9 },
            Ferry = (ferry.Origin, MathF.PI / 2 - 0.09f),
            Cast =
            [
                new("Zidavo", "Wave", 0.5f, -2.9f, 5.0f, 0.15f, 5),
                new("GrannyLok", "Idle", 0.5f, -1.5f, 5.6f, 0.15f, 0),
                new("Zezizer", "Idle", 0.5f, 0.5f, 6.0f, 0.15f, 5),
                new("Vezi", "Wave", 0.7f, 2.9f, 5.4f, 0.15f, -10),
                .. guests.Select(
                    (who, i) => new Actor(who, "Wave", 0.35f + i * 0.13f, -4.5f + i * 3.3f, 23.9f, Surroundings.SeaLevel + 7.05f, 180)
                ),
            ],
            Lamps =
            [
                .. Enumerable.Range(0, 5).Select(i => new Lamp(ferry.Point(-13 + i * 6.5f, 9.4f, -6.8f), Color.Hex("#FFB566"), 2.2f, 10)),
            ],
        };
    }

    /// An hour between dusk and night.
    private static Mood Night(float azimuth, float height, float share) =>
        Mood.Blend(
            Mood.Dusk with
            {
                SunAzimuth = azimuth,
                SunHeight = height,
            },
            Mood.Dark with
            {
                SunAzimuth = azimuth,
                SunHeight = height,
            },
            share
        );
}
