namespace Korrin.Common.Metagame.Services;

/// What logbook and daily gifts share: something else for those who have the main reward already.
internal static class RewardGiving
{
    /// Whether the player gets the other reward. Once collected it stays what it was.
    public static bool NeedUseAlternateReward(
        IContentService contentService,
        IReadOnlyList<CollectRewardLogEntry> log,
        int number,
        ContentItem main
    ) => log.FirstOrDefault(entry => entry.RewardLevel == number)?.IsAlternateReward ?? contentService.IsOwned(main.Content);

    /// Gives a reward. It is written down first, so that one save holds both, and taken back when the reward cannot be given.
    public static IContent? Give(IContentService contentService, ContentItem reward, Action takeBack)
    {
        try
        {
            return contentService.TryApplyContent(reward.Content);
        }
        catch
        {
            takeBack();
            throw;
        }
    }
}
