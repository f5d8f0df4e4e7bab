/*
 * Carries the ids and switches for the ads service; each id may be null, so a reader has to cope
 * with one that was not configured.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

/// The operator's account with the ads service.
public sealed class MediationAdConfig
{
    public string? SdkKey { get; set; }
    public string? InterstitialAdUnitId { get; set; }
    public string? RewardedAdUnitId { get; set; }
    public string? InterstitialSelectiveInitAdUnitId { get; set; }
    public string? RewardedSelectiveInitAdUnitId { get; set; }
    public string? MRECAdUnitId { get; set; }
    /// <summary>
    /// In megabytes; 0 unless set.
    /// </summary>
    public int SelectiveInitRamThresholdInMb { get; set; }
    public bool IsVerboseLogging { get; set; }
}
