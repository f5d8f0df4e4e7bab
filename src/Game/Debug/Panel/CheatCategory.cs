/*
 * Sorts and groups the panel's options and assigns them to shelves. The names themselves are shown
 * as headings and searched, so renaming one changes the panel.
 */
namespace Korrin.Cheats;

/// What an option belongs to. Categories stand in this order.
public enum CheatCategory
{
    ReleaseCandidate, WorldPuzzles, World, HeroesTeam, Ad, CampaignMission, Character, ResetGame, Analytics, TimeScale, Offers,
    CharacterSkills, MissionCounters, Inventory, CharacterSkins, Player, Camera, Gadgets, DamageDisplay, GameMetric, PlayerStatusIndicator,
    Mediation, Encounters, SideMission, Camp, PortalMission, Arena, Challenge, EventMission, DebugMission, DebugEnemies,
    QualityLevel, Language, DailyReward, BattlePass, ScreenShot, ANR, DebugInfo, AvgPerformance, DynamicObjects, ErrorNotifications,
    /// <summary>
    /// CarChase is 41, so the explicit 43 leaves 42 unused; the names after it count on from 44.
    /// </summary>
    CarChase, InternetConnection = 43, Haptics, TryHero, CharacterFlyEnergy, PhysicsSettings, Pets, Houses,
}
