namespace Korrin.Common.Metagame.Entities;

/// The moment at which an offer comes by itself.
public enum OfferShowReason
{
    Startup,
    MissionComplete,
    NoInternet,
    AfterInterstitial,
    ArenaComplete,
    AnyActivityComplete,
    ObjectInteraction,
    EventMissionComplete,
    EventSceneLoaded,
    Cheats = 100,
}
