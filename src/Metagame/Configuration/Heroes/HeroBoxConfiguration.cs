namespace Korrin.Common.Metagame.Configuration;

public interface IHeroBoxConfiguration
{
    IReadOnlyList<IHeroBoxInfo> GetAllInfo();
    IHeroBoxInfo GetInfo(CharacterId characterId);
}

public sealed class HeroBoxConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IHeroBoxConfiguration
{
    public IReadOnlyList<IHeroBoxInfo> GetAllInfo() => Config.HeroBoxSet;

    public IHeroBoxInfo GetInfo(CharacterId characterId) => Config.GetHeroBoxConfig(characterId);
}
