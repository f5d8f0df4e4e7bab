namespace Korrin.Units;

/// Who joins the player, and for how long.
public sealed record CompanionModel
{
    /// Seconds; 0 or less: until somebody sends them away.
    public float Lifetime { get; init; } = 10;

    /// A weight for enemies that choose a target. The player has 1: with more, friends keep them all off him.
    public float AttractivenessAsTarget { get; init; } = 1;
    public required UnitPreset Preset { get; init; }

    /// Whether it wears what the player has chosen for that hero.
    public bool UseCharacterSkin { get; init; }
    public Vector3 SpawnPosition { get; init; }
    public Quaternion SpawnRotation { get; init; } = Quaternion.Identity;
}

/// A hero as a companion.
public sealed record HeroCompanionConfig
{
    public CharacterId CharacterId { get; init; } = new();
    public required CompanionModel CompanionModel { get; init; }
}
