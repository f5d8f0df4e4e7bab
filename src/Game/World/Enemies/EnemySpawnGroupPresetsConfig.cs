/*
 * Maps preset names to group configurations, which are listed in an asset. TryGet searches the
 * list, and Get builds on it for callers that cannot go on without a preset.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.World;

public sealed class EnemySpawnGroupPresetId(string? value = "") : StringEntityId<EnemySpawnGroupPresetId>(value);

/// Presets of groups by name.
public interface IEnemySpawnGroupPresetsConfig
{
    bool TryGet(EnemySpawnGroupPresetId id, [NotNullWhen(true)] out EnemySpawnGroupConfig? config);
    EnemySpawnGroupConfig Get(EnemySpawnGroupPresetId id);
}

public sealed class EnemySpawnGroupPresetsConfig : Asset, IEnemySpawnGroupPresetsConfig
{
    public IReadOnlyList<EnemySpawnGroupPresetEntry> Presets { get; init; } = [];

    public bool TryGet(EnemySpawnGroupPresetId id, [NotNullWhen(true)] out EnemySpawnGroupConfig? config)
    {
        // The first entry with the id wins. An entry without a configuration counts as not found,
        // so Get throws for it as well.
        config = Presets.FirstOrDefault(entry => entry.Id == id)?.Config;
        return config is not null;
    }

    public EnemySpawnGroupConfig Get(EnemySpawnGroupPresetId id) =>
        TryGet(id, out var config) ? config : throw new InvalidOperationException($"Enemy spawn group preset '{id}' not found.");
}

public sealed record EnemySpawnGroupPresetEntry
{
    public string Id { get; init; } = "";
    public EnemySpawnGroupConfig? Config { get; init; }
}
