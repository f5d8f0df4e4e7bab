namespace Korrin.UI.ViewMediators;

/// Takes the available rewards from one side of the logbook, and reports them.
public sealed class LogbookCollector(
    IBattlePassProvider battlePassProvider,
    IBattlePassSequenceService battlePassSequenceService,
    ICharacterSkinUnlockNotificationService skinNotifications,
    ICharacterProvider characterProvider,
    ISkillProvider skillProvider,
    ISignalObserver signalObserver
)
{
    public IEnumerable<ContentItem> Due(BattlePassSequenceId side) =>
        battlePassSequenceService
            .GetRewards(side)
            .Where(reward => SideOf(side).CanCollectReward(reward.Level))
            .Select(reward => reward.RewardContent);

    public bool IsDue(BattlePassSequenceId side, int level) => SideOf(side).CanCollectReward(level);

    /// The next page with a reward to take; -1 if there is none.
    public int NextAfter(BattlePassSequenceId side, int level) => SideOf(side).FindNextRewardLevel(level);

    /// Takes a reward out of the logbook; null when it could not be given.
    public IContent? Take(BattlePassSequenceId side, int level)
    {
        // The logbook shows the outfit itself: no other notification is needed.
        if (battlePassSequenceService.GetReward(side, level).RewardContent.Content is CharacterSkinProgressionRewardContent outfit)
            skinNotifications.ExcludeSkinFromNotifications(outfit.CharacterSkinId);
        if (battlePassSequenceService.CollectReward(side, level) is not { } given)
            return null;
        if (given is SkillContent skill && characterProvider.Find(skill.SkillId) is { } owner)
            Analytics.SkillUnlocked(
                owner.Id.ToString()!,
                skill.SkillId.ToString()!,
                skillProvider.GetAllObtainedSkills(owner.Id).Count,
                false
            );
        signalObserver.Fire(new BattlePassRewardCollectedSignal(side == BattlePassSequenceId.Premium, level, given));
        return given;
    }

    private BattlePassSequence SideOf(BattlePassSequenceId side) => battlePassProvider.Get().GetSequence(side);
}
