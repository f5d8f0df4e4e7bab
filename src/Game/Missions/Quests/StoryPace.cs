using Korrin.Session;

namespace Korrin.Missions;

/// Saves the frame rate of each mission of the story, and reports once that a machine runs the game well.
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
