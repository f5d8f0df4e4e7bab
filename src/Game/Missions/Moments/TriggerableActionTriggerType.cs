namespace Korrin.Session;

/// The moments at which actions may run. The game triggers Login, GameLoaded, AdsInitialized, MainQuestComplete, SideQuestComplete,
/// EncounterMissionComplete and ScreenChange; actions for any other moment never run.
public enum TriggerableActionTriggerType
{
    Login = 0,

    /// The hero stands in the city after the start of the game.
    GameLoaded = 3,
    AdsInitialized = 4,
    CampaignMissionStart = 5,
    MainQuestComplete = 6,
    SideQuestComplete = 7,
    EncounterMissionComplete = 8,
    SideMissionComplete = 9,
    SideMissionFail = 10,
    CampMissionComplete = 11,
    PortalMissionComplete = 12,
    ScreenChange = 13,
    ArenaMissionComplete = 14,
    ArenaMissionFail = 15,
    ArenaMissionBeforeComplete = 16,
    EventMissionComplete = 17,
    ChallengeMissionComplete = 18,
    EventSceneLoaded = 19,
}
