namespace Korrin.Analytics;

/// What may be watched for a reward. Without advertisements a rewarded one is always ready and over at once.
public interface IAdsService
{
    bool IsRewardedReady { get; }
    bool IsInterstitialReady { get; }
}
