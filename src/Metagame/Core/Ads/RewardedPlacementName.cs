/*
 * Names the placements of rewarded ads as shared, typed constants. Most texts equal their field
 * names, but some contain an underscore that the field name drops. When adding or renaming a
 * field, keep the existing text as it is, since that is what the services match on.
 */
namespace Korrin.Common.Metagame.Core;

/// What a rewarded ad was watched for. The services outside know these texts.
public sealed class RewardedPlacementName(string? value) : StringEntityId<RewardedPlacementName>(value)
{
    public static readonly RewardedPlacementName CheatMenu = new("CheatMenu");
    public static readonly RewardedPlacementName StoreCase = new("StoreCase");
    public static readonly RewardedPlacementName DailyRewards = new("DailyRewards");
    /// <summary>
    /// Separate from ShopSkin below; the two texts are not interchangeable.
    /// </summary>
    public static readonly RewardedPlacementName Skins = new("Skins");
    public static readonly RewardedPlacementName InstantMoney = new("InstantMoney");
    /// <summary>
    /// The text has an underscore before HeroScreen that the field name lacks.
    /// </summary>
    public static readonly RewardedPlacementName HeroOpenSpeedUpHeroScreen = new("HeroOpenSpeedUp_HeroScreen");
    public static readonly RewardedPlacementName Skill = new("Skill");
    /// <summary>
    /// This and the next extend the plain Skill text with a suffix for where the ad was watched, so
    /// each counts as a placement of its own.
    /// </summary>
    public static readonly RewardedPlacementName SkillEncounter = new("Skill_Encounter");
    public static readonly RewardedPlacementName SkillSideMission = new("Skill_SideMission");
    public static readonly RewardedPlacementName LocationLootbox = new("LocationLootbox");
    public static readonly RewardedPlacementName LocationGraffiti = new("LocationGraffiti");
    public static readonly RewardedPlacementName CommonSuitcase = new("CommonSuitcase");
    public static readonly RewardedPlacementName EpicSuitcase = new("EpicSuitcase");
    public static readonly RewardedPlacementName LegendarySuitcase = new("LegendarySuitcase");
    public static readonly RewardedPlacementName HeroBoxOpen = new("HeroBoxOpen");
    public static readonly RewardedPlacementName DwarfOpen = new("DwarfOpen");
    public static readonly RewardedPlacementName BeachBasket = new("BeachBasket");
    public static readonly RewardedPlacementName TryPromoCharacter = new("TryPromoCharacter");
    public static readonly RewardedPlacementName TrySkill = new("TrySkill");
    public static readonly RewardedPlacementName Revive = new("Revive");
    public static readonly RewardedPlacementName HeroSkillOpen = new("HeroSkillOpen");
    /// <summary>
    /// The suffix repeats the text of CharacterId.Ruror, but as a separate literal: changing one
    /// does not change the other.
    /// </summary>
    public static readonly RewardedPlacementName HeroSkillOpenRuror = new("HeroSkillOpen_Ruror");
    public static readonly RewardedPlacementName ShopSkin = new("ShopSkin");
    public static readonly RewardedPlacementName LowEnergyRestore = new("LowEnergyRestore");
    public static readonly RewardedPlacementName HealthRestore = new("HealthRestore");
    /// <summary>
    /// Distinct from TryPromoCharacter, which has its own text.
    /// </summary>
    public static readonly RewardedPlacementName TryHero = new("TryHero");
    /// <summary>
    /// Shares its text with InterstitialPlacementName.PetCare, as the next one does with its
    /// namesake; only the type separates them.
    /// </summary>
    public static readonly RewardedPlacementName PetCare = new("PetCare");
    public static readonly RewardedPlacementName PetUpgradeSpeedUp = new("PetUpgradeSpeedUp");
}
