/*
 * Reports what happens with heroes, outfits, gadgets, energy, rewards, the shop and ads. Ad events
 * are built with AdData, which adds the device's memory to their fields. Some milestones and the
 * earnings of ads also go to the cloud, in separate calls. Nothing is counted or remembered here,
 * so calling a method twice reports twice.
 */
namespace Korrin;

/// Heroes, their skills and outfits, the windows around the game, and ads.
public sealed partial class Analytics
{
    /// <summary>
    /// Only the id is taken from the signal. Its key is Hero, as for skills and revival, while
    /// outfits and gadgets use HeroName.
    /// </summary>
    public static void HeroUnlocked(CharacterObtainedSignal signal) =>
        AttributionProductEvent(AnalyticEvent.HeroUnlocked, ("Hero", signal.CharacterId));

    /// <summary>
    /// The total is reported as OpenedSkillsAmount, a key that GetDefaultStatistic of
    /// VessikAnalyticProvider fills as well.
    /// </summary>
    public static void SkillUnlocked(string characterId, string skillId, int totalCount, bool isPaidByAd) =>
        AttributionProductEvent(
            AnalyticEvent.SkillUnlocked,
            ("Hero", characterId),
            ("Skill", skillId),
            ("OpenedSkillsAmount", totalCount),
            ("PaidByAd", isPaidByAd)
        );

    public static void HeroesScreenOpened() => AttributionProductEvent(AnalyticEvent.HeroesScreenOpened);

    public static void SkinScreenOpened(string characterId) =>
        AttributionProductEvent(AnalyticEvent.SkinScreenOpened, ("HeroName", characterId));

    public static void SkinAvailable(string characterId, string skinId) =>
        AttributionProductEvent(AnalyticEvent.SkinAvailable, ("HeroName", characterId), ("SkinId", skinId));

    /// <summary>
    /// CharacterSkinId is reported as SkinId, so that the event has the same keys as SkinAvailable
    /// and the two can be matched.
    /// </summary>
    public static void SkinUnlocked(CharacterSkinObtainedSignal signal) =>
        AttributionProductEvent(AnalyticEvent.SkinUnlocked, ("HeroName", signal.CharacterId), ("SkinId", signal.CharacterSkinId));

    public static void GadgetScreenOpened(string character) =>
        AttributionProductEvent(AnalyticEvent.GadgetScreenOpened, ("HeroName", character));

    public static void GadgetUpgradeScreenOpened(string character, string gadgetName) =>
        AttributionProductEvent(AnalyticEvent.GadgetUpgradeScreenOpened, ("HeroName", character), ("GadgetName", gadgetName));

    /// <summary>
    /// The three names are all text, so the compiler does not notice a wrong order: hero, gadget,
    /// then upgrade.
    /// </summary>
    public static void GadgetUpgraded(string character, string gadgetName, string gadgetUpgradeName, int gadgetUpgradeAmount) =>
        AttributionProductEvent(
            AnalyticEvent.GadgetUpgraded,
            ("HeroName", character),
            ("GadgetName", gadgetName),
            ("GadgetUpgradeName", gadgetUpgradeName),
            ("OpenedGadgetUpgradeAmount", gadgetUpgradeAmount)
        );

    public static void ScreenOpenedRevive(CharacterId characterId) =>
        AttributionProductEvent(AnalyticEvent.ScreenOpenedRevive, ("Hero", characterId));

    /// <summary>
    /// Has the same single field as AutoBattleToggled; only the event's name tells the two apart.
    /// </summary>
    public static void HeroesPartyToggled(bool value) => AttributionProductEvent(AnalyticEvent.HeroTeamChanged, ("Enabled", value));

    public static void AutoBattleToggled(bool value) => AttributionProductEvent(AnalyticEvent.AutoBattleChanged, ("Enabled", value));

    public static void EnergyEnded() => AttributionProductEvent(AnalyticEvent.EnergyEnded);

    /// The reason is "Ads" or "Timer".
    public static void EnergyRefilled(string reason) => AttributionProductEvent(AnalyticEvent.EnergyRefilled, ("Reason", reason));

    /// <summary>
    /// The event's name does not mention energy, and no field says so either.
    /// </summary>
    public static void EnergyBlockedButtonPressed() => AttributionProductEvent(AnalyticEvent.BlockedButtonPressed);

    public static void DailyRewardAvailableEvent(int rewardDay) =>
        AttributionProductEvent(AnalyticEvent.DailyRewardAvailable, ("RewardDay", rewardDay));

    public static void DailyRewardScreenOpenedEvent(int rewardDay, string reason) =>
        AttributionProductEvent(AnalyticEvent.DailyRewardScreenOpened, ("RewardDay", rewardDay), ("Reason", reason));

    public static void DailyRewardScreenClosedEvent() => AttributionProductEvent(AnalyticEvent.DailyRewardScreenClosed);

    public static void ShopScreenOpened(string openedFrom) =>
        AttributionProductEvent(AnalyticEvent.ShopScreenOpened, ("OpenedFrom", openedFrom));

    public static void ProgressionScreenOpened() => AttributionProductEvent(AnalyticEvent.ProgressionScreenOpened);

    public static void ProgressionUnlockedScreenOpened() => AttributionProductEvent("ProgressionUnlockedScreenOpened");

    public static void ProgressionLevelAchieved(int level) =>
        AttributionProductEvent(AnalyticEvent.ProgressionLevelAchieved, ("ProgressionLevel", level));

    public static void ForceUpdateBannerShown() => AttributionProductEvent("ForceUpdateShown");

    public static void ForceUpdateButtonPressed() => AttributionProductEvent("ForceUpdateAccepted");

    public static void ForceUpdateBannerClosed() => AttributionProductEvent("ForceUpdateClosed");

    public static void InstantMoneyStart() => AttributionProductEvent(AnalyticEvent.InstantMoneyStart);

    public static void SupporterGiftReady() => AttributionProductEvent(AnalyticEvent.SupporterGiftReady);

    /// <summary>
    /// Takes no ad unit, unlike the events about the outcome of an ad, and says instead whether an
    /// ad was ready.
    /// </summary>
    public static void AdWatchTriggered(string placement, AdType adType, bool isAdReady) =>
        AttributionProductEvent(
            AnalyticEvent.AdWatchTriggered,
            AdData(("Type", adType), ("Placement", placement), ("IsAdReady", isAdReady))
        );

    public static void AdWatched(string adUnitId, string placement, AdType adType) =>
        AttributionProductEvent(AnalyticEvent.AdWatched, AdData(("AdUnitId", adUnitId), ("Type", adType), ("Placement", placement)));

    /// <summary>
    /// The unit can be empty: IAdsService reports failures without an ad that way, and
    /// InterstitialAdsService passes them on unchanged.
    /// </summary>
    public static void AdWatchFailed(string adUnitId, string placement, AdType adType, string reason) =>
        AttributionProductEvent(
            AnalyticEvent.AdWatchFailed,
            AdData(("AdUnitId", adUnitId), ("Type", adType), ("Placement", placement), ("Reason", reason))
        );

    public static void AdWatchPaid(string adUnitId, string placement, double revenue, AdType adType) =>
        AttributionProductEvent(
            AnalyticEvent.AdWatchPaid,
            AdData(("AdUnitId", adUnitId), ("Type", adType), ("Placement", placement), ("Revenue", revenue))
        );

    /// Tells the cloud and the attribution service what an ad has earned.
    public static void AdRevenue(AdPayment payment, string placement, AdType adType, int level)
    {
        // These keys follow a different style from the product events and are built with Fields,
        // not AdData, so no memory is added. The value is in dollars, which is why the currency is
        // fixed; change both together.
        SendCloudEvent(
            "ad_impression",
            Fields([
                ("ad_platform", payment.Platform),
                ("ad_source", payment.Network),
                ("ad_unit_name", payment.Unit),
                ("ad_format", adType.ToString()),
                ("value", payment.Dollars),
                ("placement", placement),
                ("currency", "USD"),
            ])
        );
        // The level goes only to this service and is not part of the cloud event.
        AttributionAnalytics.TrackAdRevenue(payment, placement, adType, level);
    }

    /// <summary>
    /// Built without AdData, so unlike the events of watched ads it carries no memory figure from
    /// here.
    /// </summary>
    public static void AdTokenUsed(string placement) => AttributionProductEvent(AnalyticEvent.AdTokenUsed, ("Placement", placement));

    /// <summary>
    /// The caller has to count the absences; this only reports them, to the cloud and as a product
    /// event.
    /// </summary>
    public static void PlayerHasBeenInactive3TimesIn72Hours()
    {
        SendCloudEvent(AnalyticEvent.PlayerHasBeenInactive3TimesIn72Hours);
        AttributionProductEvent(AnalyticEvent.PlayerHasBeenInactive3TimesIn72Hours);
    }

    public static void Watched10RewardedAdsInFirstDay()
    {
        SendCloudEvent(AnalyticEvent.Watched10RewardedInFirstDay);
        // Uses a token of its own where the method above sends a product event, so the set of
        // tokens must have one for this milestone.
        AttributionEvent(AnalyticEvent.Watched10RewardedInFirstDay, tokens => tokens.Watched10RewardedInFirstDayEventToken);
    }

    /// <summary>
    /// Goes to the cloud alone.
    /// </summary>
    public static void AdsWatchedOptimization() => SendCloudEvent(AnalyticEvent.AdsWatchedOptimization);

    /// <summary>
    /// Makes a new dictionary for each call, so callers may add fields without touching another
    /// event.
    /// </summary>
    private static Dictionary<string, object?> CreateRAMEventData() => new() { ["RAM"] = Device.Memory };

    /// <summary>
    /// Starts with the memory and then copies the fields over it. The indexer replaces and does not
    /// throw, so of two equal keys the later one wins, and a field named RAM would replace the
    /// memory. One field, Placement, gives a dictionary with RAM and Placement.
    /// </summary>
    private static Dictionary<string, object?> AdData(params ReadOnlySpan<(string Key, object? Value)> fields)
    {
        var data = CreateRAMEventData();
        foreach (var (key, value) in fields)
            data[key] = value;
        return data;
    }
}
