namespace Korrin.Common.Metagame.Configuration;

public interface IMediationAdConfiguration
{
    string? SdkKey { get; }
    string? InterstitialAdUnitId { get; }
    string? RewardedAdUnitId { get; }
    string? MRECAdUnitId { get; }
    string? InterstitialSelectiveInitAdUnitId { get; }
    string? RewardedSelectiveInitAdUnitId { get; }
    int SelectiveInitRamThresholdInMb { get; }
    bool IsVerboseLogging { get; }
}

public sealed class MediationAdConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IMediationAdConfiguration
{
    private MediationAdConfig Mediation => Config.Ad.MediationAd;

    public string? SdkKey => Mediation.SdkKey;
    public string? InterstitialAdUnitId => Mediation.InterstitialAdUnitId;
    public string? RewardedAdUnitId => Mediation.RewardedAdUnitId;
    public string? MRECAdUnitId => Mediation.MRECAdUnitId;
    public string? InterstitialSelectiveInitAdUnitId => Mediation.InterstitialSelectiveInitAdUnitId;
    public string? RewardedSelectiveInitAdUnitId => Mediation.RewardedSelectiveInitAdUnitId;
    public int SelectiveInitRamThresholdInMb => Mediation.SelectiveInitRamThresholdInMb;
    public bool IsVerboseLogging => Mediation.IsVerboseLogging;
}
