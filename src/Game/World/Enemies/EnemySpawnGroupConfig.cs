namespace Korrin.World;

/// A handful of enemies who belong together.
public sealed record EnemySpawnGroupConfig
{
    public IReadOnlyList<EnemySpawnGroupEntry> Enemies { get; init; } = [];

    /// How they share the player; none: as everybody does.
    public BrainConfig? BotsBrainConfig { get; init; }

    /// Farther than this from them the player has left them behind; 0: never.
    public float DespawnDistance { get; init; }

    /// Measured from there instead of from where they appear.
    public bool UseCustomDespawnAnchor { get; init; }
    public Vector3 DespawnAnchor { get; init; }
}

public sealed record EnemySpawnGroupEntry
{
    public UnitPreset? Preset { get; init; }

    /// From the middle of the group, which may be turned.
    public Vector3 SpawnOffset { get; init; }
    public Quaternion Rotation { get; init; } = Quaternion.Identity;
}
