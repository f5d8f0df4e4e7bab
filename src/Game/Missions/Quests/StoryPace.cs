using Korrin.Session;

namespace Korrin.Missions;

/// Remembers how smoothly each mission of the story ran, and reports once that a machine is up to the game.
public sealed class StoryPace(IInternalStatsProvider stats, IGoodPerformanceDetectedEventConfiguration configuration)
{
    public void Remember(int campaignLevel, PerformanceTrackingData pace)
    {
        stats.AddSlowFrameRatio(campaignLevel, pace.SlowFrameRatio);
        if (
            campaignLevel == configuration.CampaignLevel
            && stats.GetAvgSlowFrameRatio(campaignLevel) is { } slow
            && slow <= configuration.SlowFrameRatioMax
        )
            Analytics.GoodPerformanceDetected(campaignLevel, slow);
    }
}
