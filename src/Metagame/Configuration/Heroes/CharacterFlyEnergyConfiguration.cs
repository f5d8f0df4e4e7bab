/*
 * Passes on the settings for the energy that heroes spend on flying. It holds no current energy,
 * just the limit, the step and the times that others work with.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface ICharacterFlyEnergyConfiguration
{
    int RefreshTimeInMinutes { get; }
    float MaxEnergy { get; }
    float TickStepEnergy { get; }
    int PercentWhenShowNotification { get; }
}

public sealed class CharacterFlyEnergyConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ICharacterFlyEnergyConfiguration
{
    /// <summary>
    /// Fetched anew at each access, so nothing here needs refreshing if Config returns another
    /// object.
    /// </summary>
    private CharacterFlyEnergyConfig Energy => Config.CharacterFlyEnergyConfig;

    public int RefreshTimeInMinutes => Energy.RefreshTimeInMinutes;
    public float MaxEnergy => Energy.MaxEnergy;
    public float TickStepEnergy => Energy.TickStepEnergy;
    public int PercentWhenShowNotification => Energy.PercentWhenShowNotification;
}
