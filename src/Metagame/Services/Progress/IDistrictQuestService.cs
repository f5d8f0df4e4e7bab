/*
 * Answers what a district's wish list offers: whether an outfit is still missing, whether one can
 * be claimed, and how far each goal has come. The configuration names the outfits, the content
 * service tells which are owned, and the unlocker set tells which goals are met. Nothing is stored
 * or given here.
 */
namespace Korrin.Common.Metagame.Services;

/// The wish lists of the districts: outfits for good deeds.
public interface IDistrictQuestService
{
    bool IsButtonAvailable(DistrictId districtId);
    bool HasReward(DistrictId districtId);
    IReadOnlyList<DistrictQuestRewardViewInfo> GetViewInfos(DistrictId districtId);
}

public sealed class DistrictQuestService(
    IDistrictQuestConfiguration districtQuestConfiguration,
    IContentService contentService,
    ICharacterSkinUnlockerSetProvider characterSkinUnlockerSetProvider
) : IDistrictQuestService
{
    /// <summary>
    /// Stays true while at least one outfit is not owned, even if no goal is met yet; HasReward
    /// asks for a met goal too.
    /// </summary>
    public bool IsButtonAvailable(DistrictId districtId) => RewardsOf(districtId).Any(reward => !IsOwned(reward));

    public bool HasReward(DistrictId districtId)
    {
        var unlockers = characterSkinUnlockerSetProvider.Get();
        // An outfit without an unlocker counts as not ready, because the null result is not equal
        // to true. GetViewInfos is stricter and throws for it.
        return RewardsOf(districtId).Any(reward => !IsOwned(reward) && unlockers.FindUnlocker(reward.RewardSkinId!)?.CanUnlock() == true);
    }

    public IReadOnlyList<DistrictQuestRewardViewInfo> GetViewInfos(DistrictId districtId)
    {
        var unlockers = characterSkinUnlockerSetProvider.Get();
        return
        [
            .. districtQuestConfiguration
                .GetRewardInfos(districtId)
                .Select(reward =>
                {
                    // The view shows current and target numbers, which are read from a goal
                    // unlocker, so a missing unlocker or one of another kind is reported as a
                    // configuration error.
                    var unlocker =
                        unlockers.FindUnlocker(reward.RewardSkinId!) as CharacterSkinGoalUnlocker
                        ?? throw new ConfigurationException($"The outfit {reward.RewardSkinId} is on a wish list, but has no goal.");
                    return DistrictQuestRewardViewInfo.FromInfo(
                        reward,
                        unlocker.Goal.Current,
                        unlocker.Goal.Target,
                        unlocker.CanUnlock(),
                        IsOwned(reward)
                    );
                }),
        ];
    }

    /// <summary>
    /// A district without a wish list yields an empty one, so both yes/no questions answer false
    /// for it.
    /// </summary>
    private IReadOnlyList<IDistrictQuestRewardInfo> RewardsOf(DistrictId districtId) =>
        districtQuestConfiguration.HasDistrictQuestConfig(districtId) ? districtQuestConfiguration.GetRewardInfos(districtId) : [];

    private bool IsOwned(IDistrictQuestRewardInfo reward) =>
        contentService.HasUniqueContent(new CharacterSkinContent(reward.RewardSkinId!));
}
