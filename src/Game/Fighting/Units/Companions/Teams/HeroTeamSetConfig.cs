using Korrin.Missions;

namespace Korrin.Units;

/// Each hero as somebody who fights beside another.
public sealed class HeroTeamSetConfig : Asset
{
    public IReadOnlyList<HeroCompanionConfig> Heroes { get; init; } = [];

    /// Whether they come down beside enemies, instead of beside the player.
    public bool IsSpawnedNearEnemy { get; init; }

    /// How they stand.
    public SpawnVariantType SpawnVariantType { get; init; }
}
