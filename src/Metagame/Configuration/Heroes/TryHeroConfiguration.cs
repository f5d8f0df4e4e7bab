namespace Korrin.Common.Metagame.Configuration;

public sealed class TryHeroConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ITryHeroConfiguration
{
    public TryHeroConfig GetCharacter(CharacterId characterId) =>
        Config.TryHeroSet.First(hero => hero.TemporaryCharacterContent.CharacterId == characterId);

    public IReadOnlyList<CharacterId> GetAllCharacters() =>
        Config.TryHeroSet.Select(hero => hero.TemporaryCharacterContent.CharacterId).ToList();
}
