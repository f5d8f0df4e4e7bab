namespace Korrin.Units;

/// A companion and the time that it stays.
public sealed record CompanionModel
{
    /// Seconds; 0 or less: until it is removed.
    public float Lifetime { get; init; } = 10;

    /// The weight when enemies choose a target. The player has 1.
    public float AttractivenessAsTarget { get; init; } = 2;
    public required UnitPreset Preset { get; init; }

    /// Whether it wears what the player has chosen for that hero.
    public bool UseCharacterSkin { get; init; }
    public Vector3 SpawnPosition { get; init; }
    public Quaternion SpawnRotation { get; init; } = Quaternion.Identity;
}

/// A hero's settings as a companion.
public sealed record HeroCompanionConfig
{
    public CharacterId CharacterId { get; init; } = new();
    public required CompanionModel CompanionModel { get; init; }
}
