namespace Korrin.Units;

/// How each hero fights while the player's hands rest.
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

    public CompanionModel? GetCompanionModel(CharacterId characterId)
    {
        AssertUtils.NotNull(characterId, nameof(characterId));
        return Configs.FirstOrDefault(hero => hero.CharacterId == characterId)?.CompanionModel;
    }
}
