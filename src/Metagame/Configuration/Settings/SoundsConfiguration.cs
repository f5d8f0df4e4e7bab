namespace Korrin.Common.Metagame.Configuration;

public interface ISoundsConfiguration
{
    float MinTimeToPlayNextStepSound { get; }
    float MinTimeToPlayNextPlayerTakeDamageSound { get; }
    float MinTimeToPlayNextEnemyTakeDamageSound { get; }
}

public sealed class SoundsConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ISoundsConfiguration
{
    public float MinTimeToPlayNextStepSound => Config.SoundsConfig.MinTimeToPlayNextStepSound;
    public float MinTimeToPlayNextPlayerTakeDamageSound => Config.SoundsConfig.MinTimeToPlayNextPlayerTakeDamageSound;
    public float MinTimeToPlayNextEnemyTakeDamageSound => Config.SoundsConfig.MinTimeToPlayNextEnemyTakeDamageSound;
}
