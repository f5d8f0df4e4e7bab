namespace Korrin.Session;

/// Keys of the badges' amounts. Those of one hero are the hero's id with "_skills", "_gadgets" or "_skins".
public static class VisualNotificationsList
{
    public const string AvailableCharacterSkillsUpgrades = "TotalAvailableCharacterSkillsUpgrades";
    public const string AvailableGadgetsUpgrades = "TotalAvailableGadgetsUpgrades";
    public const string AvailableCharacterSkins = "TotalAvailableCharacterSkins";
    public const string DailyRewardReset = "DailyRewardReset";
    public const string WeeklyDailyRewardAvailable = "WeeklyDailyRewardAvailable";
}

/// One of the keys, as documents name it.
public sealed record VisualNotificationKeySelector(string Value);
