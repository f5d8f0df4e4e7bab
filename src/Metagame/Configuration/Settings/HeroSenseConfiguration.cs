namespace Korrin.Common.Metagame.Configuration;

public interface IHeroSenseConfiguration
{
    bool IsVibrationEnabled { get; }
    int HapticPresetType { get; }
}

public sealed class HeroSenseConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IHeroSenseConfiguration
{
    public bool IsVibrationEnabled => Config.HeroSenseConfig.IsVibrationEnabled;
    public int HapticPresetType => Config.HeroSenseConfig.HapticPresetType;
}
