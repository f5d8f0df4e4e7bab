namespace Korrin;

/// Heroes, their skills and outfits, the windows around the game, and ads.
public sealed partial class Analytics
{
    public static void HeroUnlocked(CharacterObtainedSignal signal) => AttributionProductEvent("HeroUnlocked", ("Hero", signal.CharacterId));

    public static void SkillUnlocked(string characterId, string skillId, int totalCount, bool isPaidByAd) =>
        AttributionProductEvent("SkillUnlocked", ("Hero", characterId), ("Skill", skillId), ("OpenedSkillsAmount", totalCount), ("PaidByAd", isPaidByAd));

    public static void HeroesScreenOpened() => AttributionProductEvent("HeroesScreenOpened");
    public static void SkinScreenOpened(string characterId) => AttributionProductEvent("SkinScreenOpened", ("HeroName", characterId));
    public static void SkinAvailable(string characterId, string skinId) => AttributionProductEvent("SkinAvailable", ("HeroName", characterId), ("SkinId", skinId));
    public static void SkinUnlocked(CharacterSkinObtainedSignal signal) => AttributionProductEvent("SkinUnlocked", ("HeroName", signal.CharacterId), ("SkinId", signal.CharacterSkinId));
    public static void GadgetScreenOpened(string character) => AttributionProductEvent("GadgetScreenOpened", ("HeroName", character));
    public static void GadgetUpgradeScreenOpened(string character, string gadgetName) => AttributionProductEvent("GadgetUpgradeScreenOpened", ("HeroName", character), ("GadgetName", gadgetName));

    public static void GadgetUpgraded(string character, string gadgetName, string gadgetUpgradeName, int gadgetUpgradeAmount) => AttributionProductEvent("GadgetUpgraded",
        ("HeroName", character), ("GadgetName", gadgetName), ("GadgetUpgradeName", gadgetUpgradeName), ("OpenedGadgetUpgradeAmount", gadgetUpgradeAmount));

    public static void ScreenOpenedRevive(CharacterId characterId) => AttributionProductEvent("ScreenOpenedRevive", ("Hero", characterId));
    public static void HeroesPartyToggled(bool value) => AttributionProductEvent("HeroTeamChanged", ("Enabled", value));
    public static void AutoBattleToggled(bool value) => AttributionProductEvent("AutoBattleChanged", ("Enabled", value));
    public static void EnergyEnded() => AttributionProductEvent("EnergyEnded");
    /// By "Ads" or by the "Timer".
    public static void EnergyRefilled(string reason) => AttributionProductEvent("EnergyRefilled", ("Reason", reason));
    public static void EnergyBlockedButtonPressed() => AttributionProductEvent("BlockedButtonPressed");

    public static void DailyRewardAvailableEvent(int rewardDay) => AttributionProductEvent("DailyRewardAvailable", ("RewardDay", rewardDay));
    public static void DailyRewardScreenOpenedEvent(int rewardDay, string reason) => AttributionProductEvent("DailyRewardScreenOpened", ("RewardDay", rewardDay), ("Reason", reason));
    public static void DailyRewardScreenClosedEvent() => AttributionProductEvent("DailyRewardScreenClosed");
    public static void ShopScreenOpened(string openedFrom) => AttributionProductEvent("ShopScreenOpened", ("OpenedFrom", openedFrom));
    public static void ProgressionScreenOpened() => AttributionProductEvent("ProgressionScreenOpened");
    public static void ProgressionUnlockedScreenOpened() => AttributionProductEvent("ProgressionUnlockedScreenOpened");
    public static void ProgressionLevelAchieved(int level) => AttributionProductEvent("ProgressionLevelAchieved", ("ProgressionLevel", level));
    public static void ForceUpdateBannerShown() => AttributionProductEvent("ForceUpdateShown");
    public static void ForceUpdateButtonPressed() => AttributionProductEvent("ForceUpdateAccepted");
    public static void ForceUpdateBannerClosed() => AttributionProductEvent("ForceUpdateClosed");
    public static void InstantMoneyStart() => AttributionProductEvent("InstantMoneyStart");
    public static void SupporterGiftReady() => AttributionProductEvent("SupporterGiftReady");

    public static void AdWatchTriggered(string placement, AdType adType, bool isAdReady) =>
        AttributionProductEvent("AdWatchTriggered", AdData(("Type", adType), ("Placement", placement), ("IsAdReady", isAdReady)));

    public static void AdWatched(string adUnitId, string placement, AdType adType) =>
        AttributionProductEvent("AdWatched", AdData(("AdUnitId", adUnitId), ("Type", adType), ("Placement", placement)));

    public static void AdWatchFailed(string adUnitId, string placement, AdType adType, string reason) =>
        AttributionProductEvent("AdWatchFailed", AdData(("AdUnitId", adUnitId), ("Type", adType), ("Placement", placement), ("Reason", reason)));

    public static void AdWatchPaid(string adUnitId, string placement, double revenue, AdType adType) =>
        AttributionProductEvent("AdWatchPaid", AdData(("AdUnitId", adUnitId), ("Type", adType), ("Placement", placement), ("Revenue", revenue)));

    public static void AdTokenUsed(string placement) => AttributionProductEvent("AdTokenUsed", ("Placement", placement));

    public static void PlayerHasBeenInactive3TimesIn72Hours()
    {
        SendCloudEvent("PlayerHasBeenInactive3TimesIn72Hours");
        AttributionProductEvent("PlayerHasBeenInactive3TimesIn72Hours");
    }

    public static void Watched10RewardedAdsInFirstDay()
    {
        SendCloudEvent("Watched10RewardedInFirstDay");
        AttributionEvent("Watched10RewardedInFirstDay", tokens => tokens.Watched10RewardedInFirstDayEventToken);
    }

    public static void AdsWatchedOptimization() => SendCloudEvent("AdsWatchedOptimization");

    private static Dictionary<string, object?> CreateRAMEventData() => new() { ["RAM"] = Device.Memory };

    private static Dictionary<string, object?> AdData(params ReadOnlySpan<(string Key, object? Value)> fields)
    {
        var data = CreateRAMEventData();
        foreach (var (key, value) in fields) data[key] = value;
        return data;
    }
}
