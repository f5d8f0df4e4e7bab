namespace Korrin.Missions;

/// What the player is busy with.
public enum GameplayActivityType
{
    Mission,
    Encounter,
    Camp,
    SideQuests,
    MainQuests,
    MiniGame,
    Riddle,
}
