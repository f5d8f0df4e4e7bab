namespace Korrin.Common.Metagame.Services;

/// What the logbook and the daily gifts share: an alternate reward for players who already own the main one.
internal static class RewardGiving
{
    /// Whether the player gets the alternate reward. For a collected reward the answer never changes.
    public static bool NeedUseAlternateReward(
        IContentService contentService,
        IReadOnlyList<CollectRewardLogEntry> log,
        int number,
        ContentItem main
    ) => log.FirstOrDefault(entry => entry.RewardLevel == number)?.IsAlternateReward ?? contentService.IsOwned(main.Content);

    /// Gives a reward. It is recorded first, so that one save holds both, and the record is taken back when the reward can't be given.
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
