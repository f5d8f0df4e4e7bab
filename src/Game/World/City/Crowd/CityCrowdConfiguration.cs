using Art.City;
using District = Art.City.District;

namespace Korrin.World;

/// A character who lives in the city.
public sealed record CityCrowdUnitConfiguration
{
    public required UnitPreset Preset { get; init; }
    public required Skin Skin { get; init; }

    /// The district in which they appear.
    public District District { get; init; }
    public bool IsFemale { get; init; }

    /// When they appear; null for always.
    public IConditionConfig? SpawnCondition { get; init; }

    /// Lines that only this character says to heroes; if empty, the general lines of the district are used.
    public IReadOnlyList<LocalizationId> GreetingMessages { get; init; } = [];

    /// This character's own values. Null and empty lists stand for the values of the whole crowd.
    public float? WalkSpeed { get; init; }
    public float? RunSpeed { get; init; }
    public float? AngularSpeed { get; init; }
    public float? CollisionRadius { get; init; }
    public float? PanicRadius { get; init; }
    public float? LeavePanicRadius { get; init; }
    public float? ViewDistance { get; init; }
    public float? ViewAngle { get; init; }
    public float? NoticeRadius { get; init; }
    public Vector2? WatchRadius { get; init; }
    public float? WinFightAnimationDuration { get; init; }
    public float? PlayerGroundCollisionStateDuration { get; init; }
    public float? PlayerAirCollisionStateDuration { get; init; }
    public float? GreetingDuration { get; init; }
    public float? GreetingPause { get; init; }
    public float? FireMessageChance { get; init; }
    public float? MessageVisibilityDuration { get; init; }
    public IReadOnlyList<LocalizationId> AngryMessages { get; init; } = [];
    public IReadOnlyList<LocalizationId> PanicMessages { get; init; } = [];

    /// The person in the distant scenery who wears the same clothes.
    public Townsperson? Painted => Townsfolk.Find(Skin.Template?.Name ?? "");
}

/// The people in the streets, and how they react to heroes, enemies and collisions.
public sealed class CityCrowdConfiguration : Asset
{
    /// Metres a second.
    public float WalkSpeed { get; init; } = 1;
    public float RunSpeed { get; init; } = 3;

    /// Degrees a second.
    public float AngularSpeed { get; init; } = 240;

    /// The least distance in metres between a person and a hero.
    public float CollisionRadius { get; init; } = 0.5f;

    /// Metres to an enemy within which people run away, and the least distance to which they run.
    public float PanicRadius { get; init; } = 7;
    public float LeavePanicRadius { get; init; } = 15;

    /// Metres and degrees within which they notice a hero.
    public float ViewDistance { get; init; } = 5;
    public float ViewAngle { get; init; } = 60;

    /// Metres within which people notice a fight, and the least and the greatest distance from which they watch it.
    public float NoticeRadius { get; init; } = 25;
    public Vector2 WatchRadius { get; init; } = new(10, 20);

    /// Seconds.
    public float WinFightAnimationDuration { get; init; } = 5;
    public float PlayerGroundCollisionStateDuration { get; init; } = 1;
    public float PlayerAirCollisionStateDuration { get; init; } = 4;

    /// Seconds for which a person greets a hero, and seconds until the next greeting.
    public float GreetingDuration { get; init; } = 3;
    public float GreetingPause { get; init; } = 40;

    /// The probability that a person with a line says it.
    public float FireMessageChance { get; init; }
    public float MessageVisibilityDuration { get; init; }

    public IReadOnlyList<CityCrowdUnitConfiguration> Units { get; init; } = [];
    public IReadOnlyDictionary<District, IReadOnlyList<LocalizationId>> GreetingMessages { get; init; } =
        new Dictionary<District, IReadOnlyList<LocalizationId>>();

    /// Additional lines by area.
    public IReadOnlyDictionary<string, IReadOnlyList<LocalizationId>> AreaMessages { get; init; } =
        new Dictionary<string, IReadOnlyList<LocalizationId>>();
    public IReadOnlyList<LocalizationId> AngryMessages { get; init; } = [];
    public IReadOnlyList<LocalizationId> PanicMessages { get; init; } = [];

    /// The values for one character: the character's own ones, completed by those of the whole crowd.
    public CityCrowdConfiguration Of(CityCrowdUnitConfiguration kind) =>
        new()
        {
            WalkSpeed = kind.WalkSpeed ?? WalkSpeed,
            RunSpeed = kind.RunSpeed ?? RunSpeed,
            AngularSpeed = kind.AngularSpeed ?? AngularSpeed,
            CollisionRadius = kind.CollisionRadius ?? CollisionRadius,
            PanicRadius = kind.PanicRadius ?? PanicRadius,
            LeavePanicRadius = kind.LeavePanicRadius ?? LeavePanicRadius,
            ViewDistance = kind.ViewDistance ?? ViewDistance,
            ViewAngle = kind.ViewAngle ?? ViewAngle,
            NoticeRadius = kind.NoticeRadius ?? NoticeRadius,
            WatchRadius = kind.WatchRadius ?? WatchRadius,
            WinFightAnimationDuration = kind.WinFightAnimationDuration ?? WinFightAnimationDuration,
            PlayerGroundCollisionStateDuration = kind.PlayerGroundCollisionStateDuration ?? PlayerGroundCollisionStateDuration,
            PlayerAirCollisionStateDuration = kind.PlayerAirCollisionStateDuration ?? PlayerAirCollisionStateDuration,
            GreetingDuration = kind.GreetingDuration ?? GreetingDuration,
            GreetingPause = kind.GreetingPause ?? GreetingPause,
            FireMessageChance = kind.FireMessageChance ?? FireMessageChance,
            MessageVisibilityDuration = kind.MessageVisibilityDuration ?? MessageVisibilityDuration,
            Units = Units,
            GreetingMessages = GreetingMessages,
            AreaMessages = AreaMessages,
            AngryMessages = kind.AngryMessages.Count > 0 ? kind.AngryMessages : AngryMessages,
            PanicMessages = kind.PanicMessages.Count > 0 ? kind.PanicMessages : PanicMessages,
        };
}
