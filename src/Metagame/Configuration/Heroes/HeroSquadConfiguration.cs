namespace Korrin.Common.Metagame.Configuration;

public interface IHeroSquadConfiguration
{
    float SkillEnergyScale { get; }
    EffectId ChangeEffectId { get; }
    string[] AvailableToInterruptFamilies { get; }
}

public sealed class HeroSquadConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IHeroSquadConfiguration
{
    public float SkillEnergyScale => Config.SquadConfig.SkillEnergyIncomeScale;
    public EffectId ChangeEffectId => Config.SquadConfig.ChangeEffectId;
    public string[] AvailableToInterruptFamilies => Config.SquadConfig.AvailableToInterruptFamilies;
}
