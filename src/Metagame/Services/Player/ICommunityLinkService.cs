/*
 * Decides when to offer the player the community links, records showings and visits in the saved
 * state, and gives the configured reward. A caller asks CanShowOffer, reports the showing through
 * ShowOffer, and passes clicks to ClickLink. These calls share one community state, so a recorded
 * showing or visit counts the next time CanShowOffer is asked.
 */
namespace Korrin.Common.Metagame.Services;

public enum CommunityType
{
    Facebook = 0,
    Instagram = 1,
    Telegram = 2,
}

/// Invites the player to the game's pages, and gives something for a visit.
public interface ICommunityLinkService
{
    Cash CashReward { get; }
    bool IsAllLinkVisited { get; }
    bool CanShowOffer(OfferShowReason offerShowReason);
    void ShowOffer();
    void ClickLink(CommunityType type);
    bool IsLinkVisited(CommunityType type);
    void ApplyReward();
}

public sealed class CommunityLinkService(
    IGameStateStorage gameStateStorage,
    ICampaignLevelProvider campaignLevelProvider,
    ICommunityLinkConfiguration communityLinkConfiguration,
    IContentService contentService,
    ILoginService loginService
) : ICommunityLinkService
{
    private CommunityState State => gameStateStorage.Get().Community;

    /// <summary>
    /// A configured reward that is not cash appears here as a default Cash, while ApplyReward still
    /// hands over the configured content.
    /// </summary>
    public Cash CashReward => communityLinkConfiguration.Reward.Resource as Cash ?? new();
    /// <summary>
    /// Telegram takes no part, since ClickLink records no visit for it but throws.
    /// </summary>
    public bool IsAllLinkVisited => State is { IsFacebookLinkVisited: true, IsInstagramLinkVisited: true };

    public bool CanShowOffer(OfferShowReason offerShowReason)
    {
        // The count rises in ShowOffer, so with a limit of 3 the counts 0, 1 and 2 pass and 3 is
        // refused.
        if (IsAllLinkVisited || State.TotalShowCount >= communityLinkConfiguration.ShowLimit)
            return false;
        var level = campaignLevelProvider.CurrentCampaignPlusSideLevel;
        // With activation level 5, a finished mission brings the offer at exactly level 5; a
        // startup brings it from level 6 on, and only while today's login count equals the
        // configured number.
        return offerShowReason switch
        {
            OfferShowReason.MissionComplete => level == communityLinkConfiguration.ActivationLevel,
            OfferShowReason.Startup => level > communityLinkConfiguration.ActivationLevel
                && loginService.GetTodayLoginCount() == communityLinkConfiguration.DailyLoginToShow,
            _ => false,
        };
    }

    public void ShowOffer()
    {
        State.TotalShowCount++;
        gameStateStorage.Save();
    }

    public void ClickLink(CommunityType type)
    {
        if (type == CommunityType.Facebook)
            State.IsFacebookLinkVisited = true;
        else if (type == CommunityType.Instagram)
            State.IsInstagramLinkVisited = true;
        else
            throw Unsupported(type);
        gameStateStorage.Save();
    }

    public bool IsLinkVisited(CommunityType type) =>
        type switch
        {
            CommunityType.Facebook => State.IsFacebookLinkVisited,
            CommunityType.Instagram => State.IsInstagramLinkVisited,
            _ => throw Unsupported(type),
        };

    public void ApplyReward() => contentService.TryApplyContent(communityLinkConfiguration.Reward);

    private static NotImplementedException Unsupported(CommunityType type) => new($"The community link of type {type} is not supported");
}
