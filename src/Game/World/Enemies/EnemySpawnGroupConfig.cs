namespace Korrin.World;

/// A handful of enemies who belong together.
public sealed record EnemySpawnGroupConfig
{
    public IReadOnlyList<EnemySpawnGroupEntry> Enemies { get; init; } = [];

    /// How the group takes turns with the player; none: as everybody does.
    public BrainConfig? BotsBrainConfig { get; init; }

    /// Metres to the player at which the group is left behind; 0: never.
    public float DespawnDistance { get; init; }

    /// That distance is measured from the anchor instead of from where they appear.
    public bool UseCustomDespawnAnchor { get; init; }
    public Vector3 DespawnAnchor { get; init; }
}

public sealed record EnemySpawnGroupEntry
{
    public UnitPreset? Preset { get; init; }

    /// The place of a member from the middle of the group, which may be turned.
    public Vector3 SpawnOffset { get; init; }
    public Quaternion Rotation { get; init; } = Quaternion.Identity;
}
