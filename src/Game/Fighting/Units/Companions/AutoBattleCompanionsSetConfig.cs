/*
 * Finds how a hero behaves in automatic play, by searching the asset's list for the hero's
 * CharacterId.
 */
namespace Korrin.Units;

/// The behaviour of each hero while the game plays automatically.
public interface IAutoBattleCompanionsConfiguration
{
    IReadOnlyList<HeroCompanionConfig> Configs { get; }
    CompanionModel? GetCompanionModel(CharacterId characterId);
}

public sealed class AutoBattleCompanionsSetConfig : Asset
{
    public IReadOnlyList<HeroCompanionConfig> Configs { get; init; } = [];
}

public sealed class AutoBattleCompanionsConfiguration(AutoBattleCompanionsSetConfig config) : IAutoBattleCompanionsConfiguration
{
    public IReadOnlyList<HeroCompanionConfig> Configs => config.Configs;

    /// <summary>
    /// Returns null if no entry matches; of several entries for the same hero the first one wins,
    /// so their order in the asset matters.
    /// </summary>
    public CompanionModel? GetCompanionModel(CharacterId characterId)
    {
        AssertUtils.NotNull(characterId, nameof(characterId));
        return Configs.FirstOrDefault(hero => hero.CharacterId == characterId)?.CompanionModel;
    }
}
