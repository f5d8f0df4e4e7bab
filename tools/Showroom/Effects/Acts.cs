using Engine.Desktop;

namespace Korrin.Showroom;

/// What enemies do, each so that it can't be taken for another.
internal static class Acts
{
    private const string Hero = "Zidavo";

    public static Act Named(string name) => name switch
    {
        "Perfume" => Perfume(),
        "Grenade" => Grenade(),
        "Whirlwinds" => Whirlwinds(),
        "Pod" => Pod(),
        "Flames" => Flames(),
        "Leap" => Leap(),
        "Refusal" => Refusal(),
        "Paper" => Vanishing("Clerk", "Vanish", "StationFive"),
        "Confetti" => Vanishing("Understudy", "VanishConfetti", "OpenAirStage1"),
        "Sand" => Vanishing("Digger", "VanishSand", "FerrySteps"),
        "Salt" => Vanishing("Steward", "VanishSalt", "NoonGong"),
        _ => throw new DesktopException($"There is no act '{name}'."),
    };

    private static readonly IReadOnlyList<Onlooker> Bathers = [new("Bather1", new(-3.4f, 0, 7.4f), 165), new("Bather3", new(-2.6f, 0, 7.9f), 170), new("Docker", new(4.6f, 0, 7.6f), 200)];
    private static readonly IReadOnlyList<Onlooker> Townspeople = [new("Villager2", new(-3.3f, 0, 7.6f), 165), new("Cook1", new(-2.5f, 0, 8), 170), new("Commuter3", new(4.9f, 0, 8), 205)];
    private static readonly IReadOnlyList<Onlooker> Commuters = [new("Commuter1", new(-2.6f, 0, 5.6f), 160), new("Commuter4", new(-1.8f, 0, 6), 170), new("Commuter2", new(3.2f, 0, 5.8f), 205)];

    private static Act Perfume()
    {
        var spill = new Vector3(0.25f, 0, 0.5f);
        return new()
        {
            Place = "OpenAirStage1",
            Eye = new(-0.25f, 2.8f, -7),
            LooksAt = new(-0.15f, 1.2f, 1),
            Onlookers = Bathers,
            Roles =
            [
                new(Hero, spill, 20) { Does = [(1.45f, "Hit", 3), (2.1f, "Evade", 2)], Ways = [new(2.1f, 2.5f, new(-2, 0, -0.4f))] },
                new("Perfumer", new(1.9f, 0, 4.2f), 210) { Does = [(0.1f, "ThrowPoison", 0)] },
            ],
            Cues =
            [
                new(0.7f, "Foes/MarkPerfume", spill) { Seconds = 0.7f, Size = 3.8f },
                new(0.7f, "Foes/PerfumeFlask", new(1.7f, 1.5f, 3.9f)) { To = spill + Vector3.Up * 0.1f, Bow = 1.6f, Seconds = 0.7f },
                new(1.4f, "Foes/PerfumeSplash", spill) { Seconds = 0.8f },
                new(1.4f, "Foes/PerfumePool", spill) { Seconds = 2.2f },
            ],
            Moments = [1.05f, 1.47f, 1.95f, 2.5f],
        };
    }

    private static Act Grenade()
    {
        var ring = new Vector3(0.3f, 0, 0.5f);
        return new()
        {
            Place = "OpenAirStage1",
            Eye = new(-0.25f, 2.8f, -7),
            LooksAt = new(-0.15f, 1.2f, 1),
            Onlookers = Bathers,
            Roles =
            [
                new(Hero, ring, 15) { Does = [(1.35f, "Evade", 2)], Ways = [new(1.35f, 1.75f, new(-2.1f, 0, -0.3f))] },
                new("Juggler", new(1.9f, 0, 4.6f), 205) { Does = [(0.1f, "Throw", 0)] },
            ],
            Cues =
            [
                new(0.75f, "Foes/MarkGrenade", ring) { Seconds = 1.1f, Size = 3.9f },
                new(0.75f, "Foes/Grenade", new(1.7f, 1.3f, 4.3f)) { To = ring + new Vector3(0.5f, 0.2f, 0.4f), Bow = 2.2f, Seconds = 0.8f },
                new(1.55f, "Foes/Grenade", ring + new Vector3(0.5f, 0.2f, 0.4f)) { To = ring + Vector3.Up * 0.2f, Bow = 0.45f, Seconds = 0.3f },
                new(1.85f, "Foes/GrenadeBang", ring) { Seconds = 1.5f },
            ],
            Moments = [1.1f, 1.62f, 1.95f, 2.2f],
        };
    }

    private static Act Whirlwinds()
    {
        const int count = 5;
        var middle = new Vector3(0.9f, 0, 4.8f);
        var hero = new Vector3(-0.1f, 0, -0.2f);
        var cues = new List<ActEffect>();
        for (var i = 0; i <= count; i++)
        {
            var (sin, cos) = MathF.SinCos((i - count / 2) * MathF.Tau / count);
            var at = i == count ? middle : middle + new Vector3(sin, 0, cos) * 2.6f;
            var size = i == count ? 1.15f : 0.85f;
            cues.Add(new(0.5f, "Foes/MarkWhirl", at) { Seconds = 0.8f, Size = 1.5f * size });
            cues.Add(new(1.3f, "Foes/Whirl", at) { To = at, Seconds = 0.5f, Size = size });
            cues.Add(new(1.8f, "Foes/Whirl", at) { To = hero + (i == count ? new Vector3(0.7f, 0, 4.2f) : Ahead(i) * 2.2f), Seconds = 1.9f, Size = size });
        }
        // They close in from ahead: the camera is behind the hero, and nobody may be hidden.
        static Vector3 Ahead(int i) => Quaternion.About(Vector3.Up, -100 + 50 * i) * Vector3.Forward;
        return new()
        {
            Place = "OpenAirStage1",
            Onlookers = Bathers,
            Eye = new(0, 2.9f, -7.2f),
            LooksAt = new(0.1f, 1.4f, 1),
            FieldOfView = 40,
            Roles =
            [
                new(Hero, hero, 25) { Does = [(3.15f, "Evade", 3)], Ways = [new(3.15f, 3.55f, new(1.2f, 0, -1.9f))] },
                new("Whirler", middle, 205) { Does = [(0.1f, "SummonTornado", 0)], GoneAt = 1.42f },
                new("Whirler", hero + new Vector3(0.7f, 0, 4.2f), 200) { AppearsAt = 3.8f, Does = [(3.8f, "TransformationToTornado", 2)] },
            ],
            Cues = cues,
            Moments = [1.1f, 1.55f, 2.3f, 3.12f, 3.42f, 4.1f],
        };
    }

    private static Act Pod()
    {
        var spot = new Vector3(0.3f, 0, 1.6f);
        return new()
        {
            Place = "TeapotCorner",
            Onlookers = Townspeople,
            Roles =
            [
                new(Hero, new(-1.7f, 0, -0.5f), 45) { Does = [(3.1f, "ComboAttack", 3)], Ways = [new(3.05f, 3.25f, new(-1.4f, 0, 0.1f))] },
                new("Foreman", new(3.3f, 0, 6.2f), 210) { Does = [(0.1f, "ProjectileSpawnUnit", 0)] },
                new("Digger", spot + new Vector3(-0.1f, 0, 0.1f), 215) { AppearsAt = 2.25f, Does = [(2.25f, "DigIn", 2), (3.33f, "Hit", 4)], Ways = [new(2.3f, 2.75f, spot + new Vector3(-0.6f, 0, -0.9f), 0.5f), new(3.35f, 3.7f, spot + new Vector3(-0.1f, 0, -0.5f))] },
                new("Digger", spot + new Vector3(0.1f, 0, 0), 190) { AppearsAt = 2.5f, Does = [(2.5f, "DigIn", 2)], Ways = [new(2.55f, 3, spot + new Vector3(1.3f, 0, -0.8f), 0.5f)] },
            ],
            Cues =
            [
                new(0.65f, "Foes/MarkPod", spot) { Seconds = 1.1f, Size = 3.2f },
                new(0.65f, "Foes/PodClosed", new(3.2f, 2.3f, 6)) { To = spot, Bow = 2.2f, Seconds = 1.1f, Size = 0.9f },
                new(1.75f, "Foes/PodOpen", spot) { Seconds = 3, Size = 0.9f },
                new(3.33f, "Hit", spot + new Vector3(-0.75f, 1.45f, -1)) { Seconds = 0.6f },
            ],
            Moments = [0.55f, 1.32f, 1.83f, 2.32f, 2.65f, 3.38f],
        };
    }

    private static Act Flames()
    {
        var hero = new Vector3(0.1f, 0, 0.3f);
        Vector3[] marks = [hero, hero + new Vector3(1.6f, 0, 1.3f), hero + new Vector3(-1.6f, 0, 1.5f)];
        var cues = new List<ActEffect>();
        for (var i = 0; i < marks.Length; i++)
        {
            var start = 0.8f + i * 0.22f;
            cues.Add(new(start, "Foes/MarkFlame", marks[i]) { Seconds = 0.85f, Size = 2.1f });
            cues.Add(new(start, "Foes/FlareBall", new(1.9f, 1.5f, 5.6f)) { To = marks[i], Bow = 3, Seconds = 0.85f });
            cues.Add(new(start + 0.85f, "Foes/FlameStand", marks[i]) { Seconds = 1.6f });
        }
        return new()
        {
            Place = "TeapotCorner",
            Eye = new(0, 2.8f, -7),
            Onlookers = Townspeople,
            Roles =
            [
                new(Hero, hero, 25) { Does = [(1.3f, "Evade", 2)], Ways = [new(1.3f, 1.7f, new(-1.65f, 0, -0.6f))] },
                new("Flarer", new(2.1f, 0, 6), 205) { Does = [(0.1f, "FlameStrike", 0)] },
            ],
            Cues = cues,
            Moments = [1.2f, 1.58f, 1.9f, 2.5f],
        };
    }

    private static Act Leap()
    {
        var hero = new Vector3(0.4f, 0, 0.4f);
        return new()
        {
            Place = "TeapotCorner",
            Onlookers = Townspeople,
            Eye = new(0, 2.7f, -7),
            LooksAt = new(0, 1.35f, 1),
            Roles =
            [
                new(Hero, hero, 20) { Does = [(1.75f, "Evade", 2)], Ways = [new(1.75f, 2.1f, new(-1.95f, 0, -0.3f))] },
                new("Hopper", new(2.4f, 0, 4.5f), 210) { Does = [(0.1f, "MagicJump", 0), (0.75f, "MagicJump", 1), (2.15f, "MagicJump", 2)], Ways = [new(0.85f, 2.2f, hero, 8)] },
            ],
            Cues =
            [
                new(0.85f, "Foes/HopSmoke", new(2.4f, 0, 4.5f)) { To = hero, Bow = 8, Seconds = 1.35f, Heading = 210 },
                new(0.95f, "Foes/MarkHop", hero) { Seconds = 1.25f, Size = 3.3f },
                new(2.2f, "Foes/HopStomp", hero) { Seconds = 1.2f },
            ],
            Moments = [1.02f, 1.6f, 2.08f, 2.3f],
        };
    }

    private static Act Refusal()
    {
        var hero = new Vector3(-0.75f, 0, 0.6f);
        var bailiff = new Vector3(0.75f, 0, 0.9f);
        return new()
        {
            Place = "StationFive",
            Onlookers = Commuters,
            Eye = new(-0.65f, 2.0f, -4.9f),
            LooksAt = new(-0.35f, 1.1f, 0.6f),
            Roles =
            [
                new(Hero, hero, 80) { Does = [(0.55f, "ComboAttack", 0), (0.85f, "Hit", 4), (1.75f, "KnockDown_Up", 0)], Ways = [new(0.82f, 1.0f, new(-1.15f, 0, 0.5f)), new(1.75f, 2.4f, new(-1.9f, 0, 0.1f), 0.5f)] },
                new("Bailiff", bailiff, 260) { Holds = "SummonsBoard", Does = [(0.1f, "Block", 0), (0.72f, "Block", 1), (1.1f, "Attack", 0)] },
            ],
            Cues =
            [
                new(0.72f, "Foes/Refused", new(0, 1.5f, 0.3f)) { Seconds = 0.7f, FacesCamera = true },
                new(1.1f, "Foes/MarkBlow", new(-1.1f, 0, 0.6f)) { Seconds = 0.55f, Size = 2.4f, Heading = -10 },
                new(1.1f, "Foes/Raised", new(1, 2.2f, 0.8f)) { Seconds = 0.55f },
                new(1.68f, "HitHeavy", new(-0.9f, 1.4f, 0.5f)) { Seconds = 0.7f },
            ],
            Moments = [0.45f, 0.8f, 1.0f, 1.5f, 1.73f, 2.12f],
        };
    }

    private static Act Vanishing(string who, string effect, string place) => new()
    {
        Place = place,
        Mood = who == "Steward" ? Mood.Dark : Mood.Day,
        Eye = new(-0.2f, 1.6f, -3.6f),
        LooksAt = new(-0.05f, 0.93f, 0.6f),
        Roles =
        [
            new(Hero, new(-1.0f, 0, 0.4f), 75) { Does = [(0.1f, "ComboAttack", 3)] },
            new(who, new(0.5f, 0, 0.7f), 255) { Does = [(0.32f, "Hit", 4)], GoneAt = 1, CrumblesFor = 0.45f },
        ],
        Cues = [new(0.6f, effect, new(0.5f, 0.9f, 0.7f)) { Seconds = 2.4f }],
        Moments = [0.4f, 0.8f, 1.1f, 2],
    };
}
