namespace Korrin.Session;

/// Keys of what waits. Those of one hero are its id with "_skills", "_gadgets" or "_skins".
public static class VisualNotificationsList
{
    public const string AvailableCharacterSkillsUpgrades = "TotalAvailableCharacterSkillsUpgrades";
    public const string AvailableGadgetsUpgrades = "TotalAvailableGadgetsUpgrades";
    public const string AvailableCharacterSkins = "TotalAvailableCharacterSkins";
    public const string DailyRewardReset = "DailyRewardReset";
    public const string WeeklyDailyRewardAvailable = "WeeklyDailyRewardAvailable";
}

/// One of them, as a designer names it.
public sealed record VisualNotificationKeySelector(string Value);
