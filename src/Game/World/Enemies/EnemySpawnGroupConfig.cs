namespace Korrin.World;

/// A group of enemies.
public sealed record EnemySpawnGroupConfig
{
    public IReadOnlyList<EnemySpawnGroupEntry> Enemies { get; init; } = [];

    /// The group's rules for taking turns in attacking; null for the general ones.
    public BrainConfig? BotsBrainConfig { get; init; }

    /// Metres to the player at which the group is removed; 0 for never.
    public float DespawnDistance { get; init; }

    /// Whether that distance is measured from the anchor instead of from the group's starting place.
    public bool UseCustomDespawnAnchor { get; init; }

    /// Relative to the group's starting place, and turned with it.
    public Vector3 DespawnAnchor { get; init; }
}

public sealed record EnemySpawnGroupEntry
{
    public UnitPreset? Preset { get; init; }

    /// The member's place relative to the middle of the group, and its rotation.
    public Vector3 SpawnOffset { get; init; }
    public Quaternion Rotation { get; init; } = Quaternion.Identity;
}
