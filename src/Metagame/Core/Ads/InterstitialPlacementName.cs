/*
 * Names the placements of interstitial ads as shared, typed constants, so that code passes a field
 * instead of a raw string. The field name serves the code, while the text is what leaves it.
 * Renaming a field is therefore harmless, but changing a text breaks the match with the services
 * that know it.
 */
namespace Korrin.Common.Metagame.Core;

/// When an interstitial may come. The services outside know these texts.
public sealed class InterstitialPlacementName(string? value = "") : StringEntityId<InterstitialPlacementName>(value)
{
    public static readonly InterstitialPlacementName CheatMenu = new("CheatMenu");
    public static readonly InterstitialPlacementName ActivityCompleted = new("ActivityCompleted");
    public static readonly InterstitialPlacementName AfterLevel = new("AfterLevel");
    /// <summary>
    /// From here to AfterArena the text is AfterLevel_ plus a suffix, and the field name differs
    /// from it: AfterCampMission carries AfterLevel_Camp.
    /// </summary>
    public static readonly InterstitialPlacementName AfterEncounter = new("AfterLevel_Encounter");
    public static readonly InterstitialPlacementName AfterSideMission = new("AfterLevel_SideMission");
    public static readonly InterstitialPlacementName AfterEventMission = new("AfterLevel_EventMission");
    public static readonly InterstitialPlacementName AfterCampMission = new("AfterLevel_Camp");
    public static readonly InterstitialPlacementName AfterPortalMission = new("AfterLevel_Portal");
    public static readonly InterstitialPlacementName AfterChallengeMission = new("AfterLevel_Challenge");
    public static readonly InterstitialPlacementName AfterArena = new("AfterLevel_Arena");
    public static readonly InterstitialPlacementName OnBattleScreenReturn = new("OnBattleScreenReturn");
    public static readonly InterstitialPlacementName OnFreePlayLanding = new("OnFreePlayLanding");
    public static readonly InterstitialPlacementName Inactive = new("Inactive");
    public static readonly InterstitialPlacementName EveryTimeInterval = new("EveryTimeInterval");
    public static readonly InterstitialPlacementName OnStart = new("OnStart");
    /// <summary>
    /// Separate from AfterEncounter, and its text has no AfterLevel_ prefix.
    /// </summary>
    public static readonly InterstitialPlacementName EncounterSkipped = new("EncounterSkipped");
    public static readonly InterstitialPlacementName ByTime = new("ByTime");
    /// <summary>
    /// This text and the next also exist in RewardedPlacementName, so once converted to
    /// AdsPlacementName the text alone no longer tells the kind.
    /// </summary>
    public static readonly InterstitialPlacementName PetCare = new("PetCare");
    public static readonly InterstitialPlacementName PetUpgradeSpeedUp = new("PetUpgradeSpeedUp");
}
