namespace Korrin.Common.Metagame.Entities;

/// The condition for an outfit.
public interface ICharacterSkinUnlocker
{
    CharacterSkinId CharacterSkinId { get; }

    /// Whether the outfit is shown later, not at once.
    bool IsDeferredSkinDisplay { get; }
    bool CanUnlock();
}

/// An unlocker that counts what the player does.
public interface IConsumeGameMetricUnlocker
{
    bool ConsumeMetric(IGameMetric metric);
}

public abstract class CharacterSkinUnlocker(ICharacterSkinUnlockerConfig config) : ICharacterSkinUnlocker
{
    public CharacterSkinId CharacterSkinId { get; } = config.CharacterSkinId.NotEmpty("characterSkinId");
    public bool IsDeferredSkinDisplay => config.IsDeferredSkinDisplay;

    public virtual bool CanUnlock() => false;
}

public class CharacterSkinGoalUnlocker(CharacterSkinGoalUnlockerConfig config, IGoal goal)
    : CharacterSkinUnlocker(config),
        IConsumeGameMetricUnlocker
{
    /// Progress before the last deed.
    private int _before;

    public IGoal Goal => goal;
    public SpriteAssetId GoalIconId { get; } = config.GoalIconId.NotEmpty("goalIconId");
    public LocalizationId? GoalLocalizedDescriptionKey => config.GoalLocalizedDescriptionKey;
    public int NotificationTarget => config.NotificationTarget;

    /// Whether the last deed has reached or passed a step of which the player is notified. One deed may count for many.
    public bool HasReachedStep => NotificationTarget != 0 && goal.Current / NotificationTarget != _before / NotificationTarget;

    public int NotificationCampaignLevelRequired => config.NotificationCampaignLevelRequired;

    public override bool CanUnlock() => goal.IsReached;

    public bool ConsumeMetric(IGameMetric metric)
    {
        _before = goal.Current;
        return goal.ConsumeMetric(metric);
    }
}

/// An outfit whose goal has several parts.
public sealed class CharacterSkinCompositeGoalUnlocker(CharacterSkinGoalUnlockerConfig config, IGoal goal)
    : CharacterSkinGoalUnlocker(config, goal);

public sealed class CharacterSkinProgressionRewardUnlocker(
    CharacterSkinProgressionRewardUnlockerConfig config,
    CharacterSkinProgressionRewardUnlockerState state
) : CharacterSkinUnlocker(config), IConsumeGameMetricUnlocker
{
    public SpriteAssetId NameIconId { get; } = config.NameIconId.NotEmpty("nameIconId");
    public LocalizationId LocalizedNameKey { get; } = config.LocalizedNameKey.NotEmpty("localizedNameKey");
    public LocalizationId LocalizedDescriptionKey { get; } = config.LocalizedDescriptionKey.NotEmpty("localizedDescriptionKey");

    public override bool CanUnlock() => state.CanUnlock;

    public void SetUnlocked() => state.CanUnlock = true;

    public bool ConsumeMetric(IGameMetric metric)
    {
        if (metric is not CharacterSkinProgressionRewardCollectedMetric reward || reward.CharacterSkinId != CharacterSkinId)
            return false;
        SetUnlocked();
        return true;
    }
}

public sealed class CharacterSkinShopUnlocker(CharacterSkinShopUnlockerConfig config) : CharacterSkinUnlocker(config)
{
    public IReadOnlyList<OfferId> OfferIds => config.OfferIds;
}

public sealed class CharacterSkinEventMissionUnlocker(CharacterSkinEventMissionUnlockerConfig config) : CharacterSkinUnlocker(config);

public sealed class CharacterSkinDailyRewardUnlocker(CharacterSkinDailyRewardUnlockerConfig config) : CharacterSkinUnlocker(config)
{
    public DailyRewardSequenceId DailyRewardSequenceId => config.DailyRewardSequenceId;
}
