using Korrin.Missions;

namespace Korrin.Units;

/// The settings of each hero as a companion.
public sealed class HeroTeamSetConfig : Asset
{
    public IReadOnlyList<HeroCompanionConfig> Heroes { get; init; } = [];

    /// Whether companions appear near enemies instead of near the player.
    public bool IsSpawnedNearEnemy { get; init; }

    /// The formation.
    public SpawnVariantType SpawnVariantType { get; init; }
}
